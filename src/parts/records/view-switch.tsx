import { LayoutGrid, List } from 'lucide-react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { t } from '~/platform/texts/texts'
import { viewSwitch } from './view-switch.css'

interface Props {
  isGrid: boolean
  onChange(isGrid: boolean): void
}

/** Turns a list from cards to rows and back. Stands among the children of its `ListBar`. */
export const ViewSwitch = ({ isGrid, onChange }: Props) => (
  <BarButton className={viewSwitch} icon={isGrid ? List : LayoutGrid} onClick={() => onChange(!isGrid)}>
    <VisuallyHidden>
      {isGrid ? t('CHANNELS.ACTIONS.SHOW_ROWS', 'Show as rows') : t('CHANNELS.ACTIONS.SHOW_CARDS', 'Show as cards')}
    </VisuallyHidden>
  </BarButton>
)
