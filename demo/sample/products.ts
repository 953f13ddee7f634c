/*
 * Holds the catalogue of goods and turns it into a category tree and a flat list of products. Both
 * are read from the same nested table, whose keys serve as labels, so a new entry there appears in
 * both. Ids and codes come from the position in the table: inserting a product in the middle
 * shifts those behind it.
 */
import type { Product } from '../records'
import { randomFrom } from './random'

/**
 * One shape for both levels: a branch has children, a leaf leaves them out.
 */
interface Category {
  readonly label: string
  readonly value: number
  readonly children?: readonly Category[]
}

/** What the company sells, by category: name, price, and the specifications if there are any. */
const goods: Record<string, Record<string, readonly [name: string, price: number, specs?: string][]>> = {
  门禁: {
    智能门锁: [
      ['指纹门锁 H1', 1280, '古铜色 银灰色 黑色'],
      ['人脸门锁 F3', 2180, '标准版 猫眼版'],
      ['酒店门锁 K5', 860, '刷卡 密码'],
    ],
    通道闸机: [
      ['三辊闸 T2', 5600],
      ['摆闸 B6', 12800, '单机芯 双机芯'],
      ['翼闸 Y4', 9800],
    ],
    门禁主机: [
      ['门禁控制器 C2', 980, '双门 四门'],
      ['人脸识别终端 R8', 3200, '室内 室外'],
      ['读卡器 D1', 260],
    ],
  },
  监控: {
    摄像机: [
      ['半球摄像机 V2', 420, '400万像素 800万像素'],
      ['枪式摄像机 V5', 560, '30米夜视 80米夜视'],
      ['云台摄像机 P7', 2600],
    ],
    录像机: [
      ['网络录像机 N8', 1350, '8路 16路 32路'],
      ['移动录像机 M4', 2400],
    ],
  },
  传感: {
    环境传感器: [
      ['温湿度传感器 S1', 89.9, '普通款 带屏款'],
      ['空气质量传感器 S6', 460],
      ['漏水传感器 S3', 75.35],
    ],
    安防传感器: [
      ['门窗传感器 A1', 59.9],
      ['人体感应器 A4', 118, '吸顶 壁装'],
      ['烟雾报警器 A9', 145],
    ],
  },
  照明: {
    智能面板: [
      ['单火线面板 L1', 168, '单键 双键 三键'],
      ['情景面板 L6', 398, '白色 金色'],
      ['调光旋钮 L3', 228],
    ],
    灯具: [
      ['筒灯 G2', 66, '3000K 4000K 6000K'],
      ['灯带 G5', 38.65],
      ['线条灯 G8', 320, '1米 2米'],
    ],
  },
  网关: {
    网关设备: [
      ['无线网关 W1', 299, '标准版 电池版'],
      ['边缘计算网关 W9', 4200],
      ['信号中继器 W3', 129],
    ],
  },
}

/** The tree of categories; each branch and leaf has a number of its own. */
export const categories: readonly Category[] = Object.entries(goods).map(([label, groups], branch) => ({
  label,
  value: branch + 1,
  children: Object.keys(groups).map((name, index) => ({ label: name, value: (branch + 1) * 10 + index + 1 })),
}))

/** One product of each kind, and newer models of them as long as the catalogue has room. */
export function sampleProducts(now: number): Product[] {
  const random = randomFrom(23)
  // Finds the goods again by the labels, which works because these are the table's keys unchanged.
  const kinds = categories.flatMap(({ label, children = [] }) =>
    children.flatMap((category) =>
      goods[label][category.label].map(([name, price, specs]) => ({ category: category.value, name, price, specs })),
    ),
  )
  return kinds.map(({ category, name, price, specs }, index) => {
    // Category and running number together: the tenth product, in category 21, becomes HM21010.
    const code = `HM${category}${String(index + 1).padStart(3, '0')}`
    // Creation days fall by 10 per product with up to 5 added, so a later product is always newer;
    // the first is 620 to 625 days old. Each specification costs 15 percent of the base price more
    // than the one before: 1280 gives 1280, 1472 and 1664. Multiplying before rounding keeps the
    // result at two decimals. Specification ids stay unique up to ten per product, and a product
    // without any gets an empty list.
    return {
      id: index + 1,
      name,
      code,
      category,
      price,
      stock: random.int(0, 60) * 5,
      unit: name === '灯带 G5' ? '米' : '台',
      createdAt: random.timeBefore(now, 620 - index * 10 + random.int(0, 5)),
      specs: (specs?.split(' ') ?? []).map((spec, place) => ({
        id: (index + 1) * 10 + place + 1,
        name: spec,
        code: `${code}-${place + 1}`,
        price: Math.round(price * (100 + place * 15)) / 100,
      })),
    }
  })
}
