import { Pencil, Trash2 } from 'lucide-react'
import { t } from '~/platform/texts/texts'

/** What menus offer for most records. */
export const editAction = () => ({ value: 'edit' as const, label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: Pencil })

export const deleteAction = () => ({
  value: 'delete' as const,
  label: t('COMMON.ACTIONS.DELETE', 'Delete'),
  icon: Trash2,
  isNegative: true,
})
