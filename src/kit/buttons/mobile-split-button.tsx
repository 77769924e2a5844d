import { Menu } from '~/kit/overlays/menu'
import type { IconShape } from '~/kit/icons/icon'
import { Button } from './button'

interface Props {
  options: {
    label?: string
    /** Their labels may hold a little markup. */
    actions: readonly { value: string; icon?: IconShape; label: string }[]
  }
  onActionClick(value: string): void
}

/** One button for several actions, which rise from the bottom of a phone. */
export const BrowseMobileSplitButton = ({ options: { label = '', actions }, onActionClick }: Props) => (
  <Menu title={label} items={actions} onAction={onActionClick}>
    <Button dropdown>{label}</Button>
  </Menu>
)
