import { ArrowLeft, ChevronDown, ChevronRight } from 'lucide-react'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Menu } from '~/kit/overlays/menu'
import { mediaQueries } from '~/kit/styles/tokens'
import { useTranslations } from '~/kit/translations'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import * as styles from './breadcrumbs.css'

export interface Breadcrumb {
  name: string
  /** Missing for a step that has no page of its own. */
  href?: string | null
  /** The pages beside this one: its name opens a list of them. */
  items?: readonly { name: string; href: string }[]
}

interface Props {
  /** From the top down to the page itself. */
  items: readonly Breadcrumb[]
}

/**
 * The way down to this page: <Breadcrumbs items={[{ name: 'Settings', href }, { name: 'Languages' }]} />
 *
 * On a phone only the step above is left, to go back up.
 */
export function Breadcrumbs({ items }: Props) {
  const { translate } = useTranslations()
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const page = items.at(-1)
  const above = items.slice(0, -1).findLast(({ href }) => href)
  const shown = isDesk ? items : items.filter((item) => item === above || (item === page && item.items))
  if (shown.length === 0) return null
  return (
    <nav aria-label={translate('Where you are')}>
      <ol className={styles.steps}>
        {shown.map((item, index) => (
          <li key={index} className={styles.step}>
            {isDesk && index > 0 && <Icon path={ChevronRight} size={16} className={styles.mark} />}
            {!isDesk && item === above && <Icon path={ArrowLeft} size={18} className={styles.mark} />}
            <Step item={item} isPage={item === page} />
          </li>
        ))}
      </ol>
    </nav>
  )
}

function Step({ item, isPage }: { item: Breadcrumb; isPage: boolean }) {
  const { href, items } = item
  const name = readableName(item.name)
  const current = isPage ? 'page' : undefined
  if (items) {
    const entries = items.map((one) => ({
      value: one.href,
      href: one.href,
      label: escapeHtml(readableName(one.name)),
      isSelected: one.name === item.name,
    }))
    return (
      <Menu items={entries} title={name} onAction={() => {}}>
        <Pressable className={styles.link} aria-current={current}>
          <bdi className={styles.name}>{name}</bdi>
          <Icon path={ChevronDown} size={16} />
        </Pressable>
      </Menu>
    )
  }
  if (isPage || !href) {
    return (
      <bdi className={`${styles.name} ${styles.plain}`} aria-current={current}>
        {name}
      </bdi>
    )
  }
  return (
    <a href={href} className={styles.link}>
      <bdi className={styles.name}>{name}</bdi>
    </a>
  )
}
