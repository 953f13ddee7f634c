import type { Place } from '../records'
import type { Random } from './random'

const surnames = [...'李王张刘陈杨赵黄周吴徐孙胡朱高林何郭马罗梁宋郑谢韩唐冯于董萧']
const givenNames =
  '建国 海燕 志强 丽娟 伟东 雪梅 文杰 晓峰 秀兰 俊辉 美玲 国栋 婷婷 浩然 佳怡 子涵 立新 春华 明亮 玉洁 振宇 慧敏 永康 思雨 嘉豪 雅琴'.split(
    ' ',
  )

const brands =
  '恒润 博远 金桥 瑞丰 华盛 同创 新源 宏达 安泰 联诚 东升 嘉禾 天和 万顺 卓越 利民 中瑞 永兴 信达 飞翔 绿洲 海纳 星辰 明辉 众合 立业 通达 百川 润泽 启航 长青 鼎盛 和顺 晨光 广源 浩宇 蓝天 祥瑞 正邦 凯旋'.split(
    ' ',
  )
const trades =
  '物业管理 酒店管理 机械制造 电子科技 食品 物流 建筑装饰 医疗器械 教育咨询 园区运营 纺织 家居用品 包装材料 汽车配件'.split(
    ' ',
  )

/** City, district, road and where they lie. */
export const places: readonly [city: string, street: string, lat: number, lon: number][] = [
  ['杭州', '西湖区文三路', 30.2763, 120.1281],
  ['杭州', '滨江区江南大道', 30.2084, 120.2105],
  ['杭州', '余杭区文一西路', 30.2812, 120.0214],
  ['杭州', '上城区庆春路', 30.2581, 120.1712],
  ['杭州', '萧山区市心中路', 30.1853, 120.2647],
  ['宁波', '鄞州区中山东路', 29.8694, 121.5872],
  ['嘉兴', '南湖区中环南路', 30.7462, 120.7553],
  ['绍兴', '越城区胜利西路', 30.0024, 120.5786],
  ['苏州', '姑苏区人民路', 31.3128, 120.6184],
  ['上海', '闵行区沪闵路', 31.1129, 121.3824],
]

export const personName = (random: Random) => random.pick(surnames) + random.pick(givenNames)

/** Each number gives another name: brand and trade go round at different speeds. Some are as long as names get. */
export function companyName(number: number, { address }: Place) {
  const trade = trades[(number + Math.floor(number / brands.length)) % trades.length]
  const form = ['有限公司', '股份有限公司', '集团'][Math.floor(number / brands.length / trades.length) % 3]
  const branch = number % 14 === 5 ? '第二分公司智能设备采购及运维管理中心' : ''
  return `${address.slice(0, 2)}${brands[number % brands.length]}${trade}${form}${branch}`
}

export function placeOf(random: Random): Place {
  const [city, street, lat, lon] = random.pick(places)
  const nearby = (degrees: number) => Number((degrees + random.int(-200, 200) / 10_000 + 0.00005).toFixed(5))
  return { address: `${city}市${street}${random.int(1, 600)}号`, lat: nearby(lat), lon: nearby(lon) }
}

/** Of a customer whose address nobody has entered. */
export const nowhere: Place = { address: '', lat: 0, lon: 0 }

/** Numbers that no provider has given out, so that trying the call button disturbs nobody. */
export const mobileOf = (number: number) => `1641${String(number).padStart(7, '0')}`
