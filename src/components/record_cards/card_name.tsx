import styles from './card_name.module.css'

interface Props {
  readonly name: string | null | undefined
  /** How many lines a long one may take; as many as it needs unless given. */
  readonly lines?: number
  readonly open: () => void
}

/** The name on a card. A tap anywhere on the card, but for its other buttons, opens what it names. */
export const CardName = ({ name, lines, open }: Props) => (
  <button type="button" className={styles.name} onClick={open}>
    <span style={{ WebkitLineClamp: lines }}>{name}</span>
  </button>
)
