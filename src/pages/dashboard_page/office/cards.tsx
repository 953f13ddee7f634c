import { Badge } from '../../../components/badge/badge'
import type { CardProps } from '../../../components/list/list_part'
import { Picture } from '../../../components/pictures/picture'
import { Status } from '../../../components/record_cards/status'
import { TapCard } from '../../../components/record_cards/tap_card'
import type { Bulletin, Trip } from '../../../model/office'
import { type JsonMap, text } from '../../../model/record'
import styles from './cards.module.css'

export const TripCard = ({ item, open }: CardProps<Trip>) => (
  <TapCard onTap={open}>
    <b className={styles.title}>{item.name}</b>
    <span className={styles.place}>
      <Icon name="ren" />
      <span>{item.customer}</span>
    </span>
    <span className={styles.facts}>
      <Icon name="Personal" />
      <span>{item.createdBy}</span>
      <i>|</i>
      <span>{item.type}</span>
      <time>
        <Icon name="Clock" />
        {item.endApp} {item.finish}
      </time>
    </span>
    <span className={styles.place}>
      <Icon name="address1" />
      <span>{item.from}</span>
    </span>
  </TapCard>
)

export const ScheduleCard = ({ item, open }: CardProps<JsonMap>) => (
  <TapCard onTap={open}>
    <span className={styles.head}>
      <Badge text={text(item, 'avatarTitle')} color="var(--primary)" size={44} />
      <span>
        <b className={styles.title}>{text(item, 'title')}</b>
        <span className={styles.facts}>
          <time>{text(item, 'end_time')}</time>
          <span>{text(item, 'level')}</span>
          <span>{text(item, 'status')}</span>
        </span>
      </span>
    </span>
    <span className={styles.line}>{text(item, 'detailed')}</span>
  </TapCard>
)

export const BulletinCard = ({ item, open }: CardProps<Bulletin>) => (
  <TapCard onTap={open}>
    <b className={styles.title}>{item.title}</b>
    <span className={styles.facts}>
      <Icon name="Personal" />
      <span>{item.author}</span>
      <i>|</i>
      <time>{item.created_at}</time>
      <Status text={item.statusName} color={item.statusColor} background={item.statusBackground} isFramed />
    </span>
  </TapCard>
)

export const MessageCard = ({ item, open }: CardProps<JsonMap>) => {
  const state = text(item, 'readed')
  return (
    <TapCard onTap={open}>
      <span className={styles.line}>{text(item, 'content')}</span>
      <span className={styles.facts}>
        <time>{text(item, 'created_at')}</time>
        <span style={{ color: state === '未阅' ? '#0088ff' : '#e71837' }}>{state}</span>
      </span>
    </TapCard>
  )
}

const Icon = ({ name }: { readonly name: string }) => <Picture name={`assets/images/office/${name}.png`} size={14} />
