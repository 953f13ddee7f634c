import dayjs from 'dayjs'
import { avatarOf } from './account'
import { answerList } from './lists'
import type { Call, Operations } from './operation'
import type { Contract } from './records'
import { isInCharge } from './rights'
import { isSalesperson } from './sample/people'
import { contractStates, customerStates, type State } from './states'
import type { Company } from './store'
import { dayOf, timeText } from './time'

/** The month's ranking looks back four weeks, so that it says something on the first of a month too. */
const recentDays = 28

export const boardOperations: Operations = {
  'v1/customer/overview': ({ company, user }) => {
    const today = dayOf(timeText(company.now()))
    const customers = company.customers.filter(({ owner }) => owner > 0 && isInCharge(user, owner))
    const contracts = company.contracts.filter(({ allotTo }) => isInCharge(user, allotTo))
    const contacted = company.followUps.filter(
      (record) => isInCharge(user, record.user) && dayOf(record.date) === today,
    )
    const signedToday = contracts.filter(({ signedDate }) => signedDate === today)
    return {
      customerCount: customers.filter(({ createdAt }) => dayOf(createdAt) === today).length,
      signedCustomer: new Set(signedToday.map(({ customer }) => customer)).size,
      datingCount: contacted.length,
      contractCount: signedToday.length,
      clientCount: customers.length,
      contractCounts: contracts.length,
      // The last one is the widest part of the funnel.
      statusCounts: countStates(customerStates.toReversed(), customers),
      contractStatusCounts: countStates(contractStates, contracts),
    }
  },

  'v1/contract/getRank': (call) => ({
    status: 'success',
    data: rank(peopleWith(call, recentContracts(call.company)).filter(({ contracts }) => contracts.length > 0)).slice(
      0,
      10,
    ),
  }),

  'v1/contract/saleRankList': (call) => rankList(call, peopleWith(call, call.company.contracts)),
  'v1/contract/teamRankList': (call) => rankList(call, teamsOf(call)),

  'v1/contract/getCountTrend': ({ company }) => ({
    status: 'success',
    data: trend(company, (contracts) => ({ count: contracts.length })),
  }),
  'v1/contract/getProfitTrend': ({ company }) => ({
    status: 'success',
    data: trend(company, (contracts) => ({ value: moneyOf(contracts) })),
  }),
}

const countStates = (states: readonly State[], rows: readonly { status: string }[]) =>
  states.map(({ value, label }) => ({
    item: label,
    key: value,
    count: rows.filter(({ status }) => status === value).length,
  }))

const firstRecentDay = ({ now }: Company) => dayjs(now()).subtract(recentDays - 1, 'day')

const recentContracts = (company: Company) =>
  company.contracts.filter(({ signedDate }) => signedDate >= dayOf(timeText(firstRecentDay(company))))

/** The board leaves the cents out. */
const moneyOf = (contracts: readonly Contract[]) => Math.round(contracts.reduce((sum, { amount }) => sum + amount, 0))

/** Which contracts begin on each day of this month. Those signed last month fill its first days. */
function trend(company: Company, measure: (contracts: readonly Contract[]) => object) {
  const first = dayjs(company.now()).startOf('month')
  return Array.from({ length: first.daysInMonth() }, (_, index) => {
    const day = dayOf(timeText(first.add(index, 'day')))
    return { day: day.slice(8), ...measure(company.contracts.filter(({ begin }) => begin === day)) }
  })
}

interface Ranked {
  readonly name: string
  readonly dept: string
  readonly avatar?: string
  readonly contracts: readonly Contract[]
}

/** Puts the highest amount first. The app takes the unit off each figure. */
const rank = (groups: readonly Ranked[]) =>
  groups
    .toSorted((a, b) => moneyOf(b.contracts) - moneyOf(a.contracts))
    .map(({ contracts, ...who }, index) => ({
      ...who,
      id: index + 1,
      rank: index + 1,
      num: `${contracts.length}单`,
      money: `${moneyOf(contracts)}元`,
    }))

const peopleWith = (call: Call, contracts: readonly Contract[]): Ranked[] =>
  call.company.users.filter(isSalesperson).map((user) => ({
    name: user.realName,
    dept: user.department,
    avatar: avatarOf(call, user),
    contracts: contracts.filter(({ signedBy }) => signedBy === user.id),
  }))

function teamsOf({ company: { users, contracts } }: Call): Ranked[] {
  const departmentOf = (id: number) => users.find((user) => user.id === id)?.department
  return [...new Set(users.filter(isSalesperson).map(({ department }) => department))].map((department) => ({
    name: department,
    dept: department,
    contracts: contracts.filter(({ signedBy }) => departmentOf(signedBy) === department),
  }))
}

const rankList = ({ fields }: Call, groups: readonly Ranked[]) =>
  answerList(fields, rank(groups), {
    search: ['title', ({ name, dept }) => [name, dept]],
    sorts: { money: (row) => -row.rank },
    show: (row) => row,
  })
