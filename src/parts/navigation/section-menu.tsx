import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { appLinksUIService } from '~/data/app-links/app-links-ui-service'
import { findActiveEntry, leadsSomewhere } from '~/data/navigation/section-menu-helper'
import type { SectionMenuEntry } from '~/data/navigation/section-menu'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import { usePageMark } from '~/kit/layout/page-mark'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { findState, router, routerService } from '~/platform/router/router'
import { isInMobileIntegration } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import { usePrimaryCount } from './fitting-entries'
import { MoreSections } from './more-sections'
import * as styles from './section-menu.css'

interface Props {
  menuItems: readonly SectionMenuEntry[]
  /** How many entries stand in the bar where there is room for them. A phone has three, or one inside a chat. */
  maxPrimaryItems?: number
  /** For previews: with `blockRedirect` an entry is only marked. */
  options?: { blockRedirect?: boolean }
  /** Which entry people are in, for menus with rules of their own. */
  findActive?(entries: readonly SectionMenuEntry[]): SectionMenuEntry | undefined
  /** People have come to another entry. */
  onMenuChange?(entry: SectionMenuEntry): void
}

/** The sections of the employee app: a bar that takes the room it's given, on a phone at the page's lower edge. */
export const BrowseSectionMenu = observer(function BrowseSectionMenu({
  menuItems,
  maxPrimaryItems,
  options: { blockRedirect: isPreview = false } = {},
  findActive = findActiveEntry,
  onMenuChange,
}: Props) {
  const entries = isPreview ? menuItems : menuItems.filter(leadsSomewhere)
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const most = isDesk ? maxPrimaryItems || 6 : isInMobileIntegration() ? 1 : 3
  const list = useRef<HTMLUListElement>(null)
  // A desk draws them all to find out how many fit. On a phone they share the room.
  const measured = isDesk ? entries : []
  const fitting = usePrimaryCount(
    list,
    measured.map(({ id }) => id),
    most,
  )
  const count = isDesk ? fitting : most

  const [active, setActive] = useState<SectionMenuEntry>()
  const mark = (entry: SectionMenuEntry | undefined) => {
    setActive(entry)
    if (entry && entry !== active) onMenuChange?.(entry)
  }
  const follow = useEffectEvent(() => mark(findActive(menuItems)))
  useEffect(() => {
    follow()
    const stop = router.transitionService.onSuccess({}, () => follow())
    return () => void stop()
  }, [menuItems])

  const open = (entry: SectionMenuEntry) => {
    const page = findState(entry.state)
    if (isPreview) mark(entry)
    else if (entry.appLink) void appLinksUIService.openAppLink(entry.appLink)
    else if (page) void routerService.goTo(page)
  }
  // Links can be opened in a tab of their own too.
  const hrefOf = ({ appLink, state }: SectionMenuEntry) => {
    const page = isPreview || appLink ? undefined : findState(state)
    return page && (routerService.getHrefOf(page) ?? undefined)
  }

  usePageMark('data-dock', !isPreview && entries.length > 0)
  // The menu is on its way. The rest of the bar already stands in its place.
  if (entries.length === 0) return <div className={styles.menu} />
  return (
    <nav
      aria-label={t('EMPLOYEEAPP.SECTIONS.LABEL', 'Sections')}
      className={`${styles.menu} ${isPreview ? '' : styles.dock}`}
    >
      <ul ref={list} className={styles.list}>
        {(isDesk ? entries : entries.slice(0, count)).map((entry, index) => (
          <li key={entry.id} className={index < count ? styles.place : styles.unplaced}>
            <Pressable
              href={hrefOf(entry)}
              aria-current={entry === active && index < count ? 'page' : undefined}
              className={styles.entry}
              onClick={hrefOf(entry) ? undefined : () => open(entry)}
            >
              <Icon path={entry === active ? entry.iconSelected : entry.icon} className={styles.icon} />
              <span className={styles.label}>{entry.label}</span>
            </Pressable>
          </li>
        ))}
        <li className={count < entries.length ? styles.place : styles.unplaced}>
          <MoreSections entries={entries.slice(count)} active={active} onOpen={open} />
        </li>
      </ul>
    </nav>
  )
})
