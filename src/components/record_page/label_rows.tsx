import { type JsonMap, shown } from '../../model/record'
import { device } from '../../platform/device'
import styles from './label_rows.module.css'

interface Row {
  readonly label: unknown
  readonly value: unknown
  /** The value is an address to open. */
  readonly isLink?: boolean
}

/** Labels with their values, one below the other. An empty text has no row, unlike a value that is missing. */
const LabelRows = ({ rows }: { readonly rows: readonly Row[] }) => (
  <dl className={styles.rows}>
    {rows.map(
      ({ label, value, isLink }, index) =>
        value !== '' && (
          <div key={index}>
            <dt>{shown(label)}:</dt>
            <dd>{isLink && value ? <Link address={shown(value)} /> : shown(value)}</dd>
          </div>
        ),
    )}
  </dl>
)

const Link = ({ address }: { readonly address: string }) => (
  <button type="button" onClick={() => device.open(address)}>
    {address}
  </button>
)

interface RecordProps {
  readonly record: JsonMap
  /** The record's keys, by the labels that stand for them. */
  readonly keys: Readonly<Record<string, string>>
}

export const RecordRows = ({ record, keys }: RecordProps) => (
  <LabelRows rows={Object.entries(keys).map(([label, key]) => ({ label, value: record[key] }))} />
)

/** The fields that the company has added to a record. Long formatted texts are left to the desk. */
export const CustomFields = ({ custom }: { readonly custom: readonly JsonMap[] }) => (
  <LabelRows
    rows={custom
      .filter(({ control }) => control !== 'Editor')
      .map(({ field, value, transValue, control }) => {
        const isLink = control === 'Url'
        return { label: field, value: isLink ? value : transValue || value, isLink }
      })}
  />
)
