import { ChevronDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useId, useRef, useState, type ReactNode } from 'react'
import type { Extension } from '~/data/extensions/extension'
import { extensionService } from '~/data/extensions/extension-service'
import { Pressable, type PressableProps } from '~/kit/buttons/pressable'
import '~/kit/icons/console-icons'
import { Icon } from '~/kit/icons/icon'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './console-navigation.css'
import { buildMenu, type ConsoleMenuEntry } from './menu'

/** Everything that the signed-in person may open. `onOpen` hears that they have chosen something. */
export const ConsoleNavigation = observer(function ConsoleNavigation({ onOpen }: { onOpen?(): void }) {
  const menu = buildMenu(extensionService.getLoadedExtensions())
  const currentId = extensionService.getCurrentExtension()?.id
  const group = menu.flatMap(({ entries }) => entries).find((entry) => holds(entry, currentId))
  // One group is open at a time: at first, and after every step, the one that people are in.
  const [choice, setChoice] = useState<{ at: string | undefined; openId: string | undefined }>()
  const openId = choice && choice.at === currentId ? choice.openId : group?.id
  const menuElement = useRef<HTMLElement>(null)
  // Not every window is as high as the menu.
  useEffect(() => {
    menuElement.current?.querySelector('[aria-current]')?.scrollIntoView({ block: 'nearest' })
  }, [currentId])
  // Whoever opens the last group sees what is in it.
  useEffect(() => {
    if (!choice?.openId) return
    const group = menuElement.current?.querySelector('[aria-expanded="true"]')?.closest('li')
    group?.scrollIntoView({ block: 'nearest' })
  }, [choice])

  return (
    <nav ref={menuElement} aria-label={t('FRAME.MENU.NAME', 'Main menu')} className={styles.menu}>
      {menu.map(({ heading, entries }, index) => (
        <Section key={index} heading={heading}>
          {entries.map((entry) => (
            <Entry
              key={entry.id}
              entry={entry}
              currentId={currentId}
              isOpen={entry.id === openId}
              onToggle={(isOpen) => setChoice({ at: currentId, openId: isOpen ? entry.id : undefined })}
              onOpen={onOpen}
            />
          ))}
        </Section>
      ))}
    </nav>
  )
})

function Section({ heading, children }: { heading: string | undefined; children: ReactNode }) {
  const headingId = useId()
  return (
    <div className={styles.section}>
      {heading && (
        <p id={headingId} className={styles.heading}>
          {heading}
        </p>
      )}
      <ul aria-labelledby={heading && headingId}>{children}</ul>
    </div>
  )
}

interface EntryProps {
  entry: ConsoleMenuEntry
  currentId: string | undefined
  isOpen: boolean
  onToggle(isOpen: boolean): void
  onOpen: (() => void) | undefined
}

function Entry({ entry, currentId, isOpen, onToggle, onOpen }: EntryProps) {
  const { name, extension, entries } = entry
  const listId = useId()
  const toggle = { 'aria-expanded': isOpen, 'aria-controls': listId, onClick: () => onToggle(!isOpen) }
  const arrow = <Icon path={ChevronDown} className={isOpen ? styles.turned : styles.arrow} />
  return (
    <li>
      <div className={styles.row}>
        {extension ? (
          <EntryLink entry={entry} extension={extension} isCurrent={entry.id === currentId} onOpen={onOpen} />
        ) : (
          <Pressable {...toggle} className={styles.entry}>
            <Icon path={holds(entry, currentId) ? entry.activeIcon : entry.icon} className={styles.icon} />
            <span className={styles.name}>{name}</span>
            {arrow}
          </Pressable>
        )}
        {extension && entries.length > 0 && (
          <Pressable
            {...toggle}
            aria-label={t('FRAME.MENU.MORE', 'More in {{name}}', { name })}
            className={styles.toggle}
          >
            {arrow}
          </Pressable>
        )}
      </div>
      {entries.length > 0 && (
        <ul id={listId} hidden={!isOpen} className={styles.below}>
          {entries.map(
            (one) =>
              one.extension && (
                <li key={one.id}>
                  <EntryLink entry={one} extension={one.extension} isCurrent={one.id === currentId} onOpen={onOpen} />
                </li>
              ),
          )}
        </ul>
      )}
    </li>
  )
}

interface LinkProps extends Pick<EntryProps, 'entry' | 'onOpen'> {
  extension: Extension
  isCurrent: boolean
}

const EntryLink = ({ entry, extension, isCurrent, onOpen }: LinkProps) => (
  <Pressable
    {...linkTo(extension)}
    aria-current={isCurrent ? 'page' : undefined}
    className={styles.entry}
    onClick={onOpen}
  >
    <Icon path={isCurrent ? entry.activeIcon : entry.icon} className={styles.icon} />
    <span className={styles.name}>{entry.name}</span>
  </Pressable>
)

function linkTo(extension: Extension): Pick<PressableProps, 'href' | 'target' | 'rel' | 'disabled'> {
  const page = extensionService.getStateReference(extension)
  if (page) return { href: routerService.getHrefOf(page) ?? undefined }
  const { extensionURL = '', target } = extension
  return {
    href: extensionURL,
    disabled: extensionService.isInstanceOnShow(extension),
    ...(target === '_blank' && { target, rel: 'noopener' }),
  }
}

const holds = ({ entries }: ConsoleMenuEntry, id: string | undefined) => entries.some((entry) => entry.id === id)
