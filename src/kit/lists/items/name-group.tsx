import { Pressable } from '~/kit/buttons/pressable'
import { InlineList } from './inline-list'
import { MoreButton } from './more-button'
import * as styles from './name-group.css'

export interface GroupedName {
  name: string
  /** Either of them makes the name something to press. */
  href?: string | null
  onClick?: () => void
}

interface Props {
  items: readonly GroupedName[]
  /** More than these stand behind "+2". */
  maxItems?: number
  /** What they are: heads the others on a phone, and names them for screen readers. */
  title: string
}

/** Several names in little room, such as a cell: <NameGroup title="Channel groups" items={channel.channelGroups} /> */
export function NameGroup({ items, maxItems = 1, title }: Props) {
  const others = items.slice(maxItems)
  return (
    <InlineList className={styles.names}>
      {items.slice(0, maxItems).map((item, index) => (
        <li key={index} className={styles.item}>
          <Name item={item} className={styles.name} />
        </li>
      ))}
      {others.length > 0 && (
        <li>
          <MoreButton count={others.length} title={title}>
            {(close) => (
              <ul>
                {others.map((item, index) => (
                  <li key={index}>
                    <Name item={item} className={styles.entry} onPress={close} />
                  </li>
                ))}
              </ul>
            )}
          </MoreButton>
        </li>
      )}
    </InlineList>
  )
}

interface NameProps {
  item: GroupedName
  className: string
  /** Before anything that the name itself does. */
  onPress?: () => void
}

function Name({ item: { name, href, onClick }, className, onPress }: NameProps) {
  const words = <bdi className={styles.words}>{name}</bdi>
  if (!href && !onClick) return <span className={className}>{words}</span>
  const press = () => {
    onPress?.()
    onClick?.()
  }
  return (
    <Pressable href={href ?? undefined} onClick={press} className={`${className} ${styles.pressable}`}>
      {words}
    </Pressable>
  )
}
