/*
 * Turns visitor types or purposes into table rows and describes the two columns that show them. A
 * row carries its choice, the total number of choices and a menu fitted to its place in the order.
 * The menu holds only values such as `moveToTop`; what they do is decided by the table's
 * `actions`, which look them up by the same names.
 */
import { ArrowDownToLine, ArrowUpToLine, Eye, EyeOff } from 'lucide-react'
import type { VisitorChoice } from '~/data/visitors/visitor-settings'
import { Badge } from '~/kit/feedback/badge'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { soft } from '~/kit/styles/text.css'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { t } from '~/platform/texts/texts'

export interface ChoiceRow {
  id: string
  name: string
  /**
   * Kept whole, since the actions need to know whether it is disabled and the dialog needs its
   * label.
   */
  choice: VisitorChoice
  /** Of all choices. */
  count: number
  isSystemType: boolean
  _ActionMenu: readonly MenuGroup[]
  onItemClick?: () => void
}

interface Details {
  count: number
  isBuiltIn: boolean
  /**
   * Called when a row is clicked. What it returns is dropped.
   */
  open: (choice: VisitorChoice) => unknown
}

/**
 * The key stands in where a choice has no id. For a built-in choice the spread adds nothing, so
 * its row has no `onItemClick` at all, just as its menu has no edit.
 */
export const toChoiceRow = (choice: VisitorChoice, { count, isBuiltIn, open }: Details): ChoiceRow => ({
  id: choice.id ?? choice.key,
  name: choice.label,
  choice,
  count,
  isSystemType: isBuiltIn,
  _ActionMenu: [{ items: getMenu(choice, count, isBuiltIn) }],
  ...(!isBuiltIn && { onItemClick: () => void open(choice) }),
})

/** Those that every account has keep their names. */
function getMenu({ order = 1, isDisabled }: VisitorChoice, count: number, isBuiltIn: boolean) {
  const edit = editAction()
  const toTop = { value: 'moveToTop', label: t('VISITORS.TYPES.TO_TOP', 'Move to top'), icon: ArrowUpToLine }
  const toBottom = {
    value: 'moveToBottom',
    label: t('VISITORS.TYPES.TO_BOTTOM', 'Move to bottom'),
    icon: ArrowDownToLine,
  }
  // Places count from 1, and a choice without an order is taken as the first. Of 5 choices the
  // first can only go down, the third both ways and the fifth only up; a single one can't move.
  return [
    ...(isBuiltIn ? [] : [edit]),
    ...(count > 1 && order !== 1 ? [toTop] : []),
    ...(count > 1 && order < count ? [toBottom] : []),
    isDisabled
      ? { value: 'enable', label: t('VISITORS.TYPES.ENABLE', 'Enable'), icon: Eye }
      : { value: 'disable', label: t('VISITORS.TYPES.DISABLE', 'Disable'), icon: EyeOff },
    deleteAction(),
  ]
}

export const getChoiceColumns = (label: string): TableColumn<ChoiceRow>[] => [
  {
    name: 'label',
    label,
    // `bdi` keeps a name written from right to left from disturbing the badge beside it.
    template: ({ item: { name, choice } }) => (
      <bdi className={choice.isDisabled ? soft : undefined}>
        {name} {choice.isDisabled && <Badge>{t('VISITORS.TYPES.DISABLED', 'Disabled')}</Badge>}
      </bdi>
    ),
  },
  {
    name: 'type',
    width: 96,
    // For the account's own choices this is false, which React draws as nothing.
    template: ({ item }) => item.isSystemType && t('VISITORS.TYPES.SYSTEM', 'system'),
  },
]
