import { expect, test } from 'vitest'
import { createCompany, find } from './store'
import { dayOf } from './time'

test('nothing in the sample company is older than what it belongs to', () => {
  const company = createCompany({ customers: 120, now: () => Date.parse('2026-06-15T12:00:00') })
  const { customers, contracts, products } = company
  const isOlder = (contract: number, day: string) => day !== '' && day < find(contracts, contract).signedDate
  expect([
    ...company.contractRecords.filter(({ contract, date }) => isOlder(contract, dayOf(date))),
    ...company.payments.filter(({ contract, date }) => isOlder(contract, dayOf(date))),
    ...company.invoices.filter(({ contract, drawnDate }) => isOlder(contract, drawnDate)),
    ...[...contracts, ...company.orders, ...company.trips].filter(
      ({ customer, createdAt }) => createdAt < find(customers, customer).createdAt,
    ),
    ...company.followUps.filter(({ customer, date }) => date < find(customers, customer).createdAt),
    ...contracts.filter(({ lines, createdAt }) =>
      lines.some(({ product }) => createdAt < find(products, product).createdAt),
    ),
  ]).toEqual([])
})
