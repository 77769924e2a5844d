import { Ellipsis } from 'lucide-react'
import { IconButton } from '~/kit/buttons/icon-button'
import { Menu } from '~/kit/overlays/menu'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { t } from '~/platform/texts/texts'

interface Props {
  /** "More" unless somebody says better. */
  title?: string
  items: readonly MenuEntry[]
  onAction(action: string): void
}

/** What people do less often on a page. It stands before the `PageAction`. */
export function PageMenu({ title, items, onAction }: Props) {
  const more = t('COMMON.ACTIONS.MORE', 'More')
  return (
    <Menu title={title ?? more} items={items} onAction={onAction} align="end">
      <IconButton category="iconNeutral" size="small" icon={Ellipsis} iconA11yMessage={more} />
    </Menu>
  )
}
