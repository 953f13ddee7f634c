/*
 * Turns a fixed table of people into user accounts, without any random draw. The position in the
 * table gives the id, and the other samples refer to users by these numbers: the sellers 1 to 10
 * are the first ten rows. New people therefore belong at the end.
 */
import type { User } from '../records'
import { sealPassword } from '../rights'

/**
 * Given to all accounts except seller, as one shared array: changing it in place would change it
 * for all of them.
 */
export const permissions = [
  'View Contact',
  'Create Customer',
  'Receive Customer',
  'Communal Customer',
  'Create CustomerInvoice',
  'Create Contract',
  'Distribute Contract',
  'Create Record Contract',
  'Create Sales',
  'Send Out',
  'Create Purchase',
]

/** The second account sells, but claims, assigns, ships and buys nothing. */
const sellerPermissions = [
  'View Contact',
  'Create Contract',
  'Create Record Contract',
  'Create CustomerInvoice',
  'Create Sales',
]

/** The two accounts that everybody may try, then their colleagues. */
const people: readonly [name: string, realName: string, department: string, gender: 'm' | 'f'][] = [
  ['demo', '陈思远', '销售一部', 'm'],
  ['seller', '林晓雯', '销售二部', 'f'],
  ['wangwei', '王伟', '销售一部', 'm'],
  ['liujing', '刘静', '销售一部', 'f'],
  ['zhangqiang', '张强', '销售二部', 'm'],
  ['zhaomin', '赵敏', '销售二部', 'f'],
  ['huanglei', '黄磊', '大客户部', 'm'],
  ['zhouting', '周婷', '大客户部', 'f'],
  ['wujun', '吴俊', '渠道部', 'm'],
  ['xuna', '徐娜', '渠道部', 'f'],
  ['sunhao', '孙浩', '仓储采购部', 'm'],
  ['malili', '马莉莉', '仓储采购部', 'f'],
  ['gaofei', '高飞', '销售三部', 'm'],
  ['songjia', '宋佳', '销售三部', 'f'],
  ['hejun', '何军', '大客户部', 'm'],
  ['luoyan', '罗燕', '渠道部', 'f'],
  ['dengkai', '邓凯', '销售三部', 'm'],
  ['xiaoying', '肖莹', '渠道部', 'f'],
]

/**
 * Goes by department alone, not by permissions or by the list of sellers.
 */
export const isSalesperson = ({ department }: User) => department !== '仓储采购部'

export function samplePeople(): User[] {
  // Sealed once before the loop, so the accounts share the same value.
  const password = sealPassword('velmoro')
  // Birthdays follow from the index and stay valid dates: 13 gives 1986-05-13. Admin rights hang
  // on the name demo, not on the first place.
  return people.map(([name, realName, department, gender], index) => ({
    id: index + 1,
    name,
    password,
    realName,
    mobile: `1640000${String(index + 1).padStart(4, '0')}`,
    department,
    authority: name === 'demo' ? 'admin' : 'user',
    permissions: name === 'seller' ? sellerPermissions : permissions,
    profile: {
      gender,
      birthday: `19${85 + (index % 12)}-0${1 + (index % 9)}-1${index % 10}`,
      qq: '',
      zipcode: '310000',
      phone: `0571-8800${String(index + 1).padStart(4, '0')}`,
      address: '杭州市西湖区文三路90号',
    },
  }))
}
