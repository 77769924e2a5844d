import { useRef, useState } from 'react'
import { Pressable } from '~/kit/buttons/pressable'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { useTranslations } from '~/kit/translations'
import { InlineList } from './inline-list'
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
  const { translate } = useTranslations()
  const [isOpen, setIsOpen] = useState(false)
  const button = useRef<HTMLElement>(null)
  const close = () => setIsOpen(false)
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
          <Pressable
            ref={button}
            className={styles.more}
            aria-label={translate('{{number}} more', { number: others.length })}
            aria-haspopup="dialog"
            aria-expanded={isOpen}
            onClick={() => setIsOpen(true)}
          >
            +{others.length}
          </Pressable>
          <FloatingPanel isOpen={isOpen} onClose={close} triggerRef={button} title={title}>
            <ul>
              {others.map((item, index) => (
                <li key={index}>
                  <Name item={item} className={styles.entry} onPress={close} />
                </li>
              ))}
            </ul>
          </FloatingPanel>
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
