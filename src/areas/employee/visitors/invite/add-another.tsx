import { Download, EllipsisVertical, FileSpreadsheet, UserPlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { visitorsHelper } from '~/data/visitors/visitors-helper'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Menu } from '~/kit/overlays/menu'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import type { InviteeList } from './invitee-list'

/** One more visitor, or many at once. */
export const AddAnother = observer(function AddAnother({ list }: { list: InviteeList }) {
  return (
    <div className={wrappingRow}>
      <Button
        category="blind"
        size="small"
        icon={UserPlus}
        disabled={list.state.disableAddAnother}
        onClick={list.addAnother}
      >
        {t('EMPLOYEEAPP.VISITORS.ACTIONS.ADD_ANOTHER', 'Add another')}
      </Button>
      <SpreadsheetMenu list={list} />
    </div>
  )
})

/** A whole list of people comes from a spreadsheet. The phone's app can't read them. */
function SpreadsheetMenu({ list }: { list: InviteeList }) {
  if (!visitorsHelper.checkIfImportEnabled()) return null
  const title = t('EMPLOYEEAPP.VISITORS.LABELS.SPREADSHEETS', 'Lists of visitors')
  return (
    <Menu
      title={title}
      items={[
        {
          value: 'import',
          label: t('EMPLOYEEAPP.VISITORS.ACTIONS.IMPORT', 'Import a spreadsheet'),
          icon: FileSpreadsheet,
        },
        {
          value: 'downloadTemplate',
          label: t('EMPLOYEEAPP.VISITORS.ACTIONS.DOWNLOAD_TEMPLATE', 'Download the template'),
          icon: Download,
        },
      ]}
      onAction={(action) =>
        void (action === 'import' ? list.importAttendees() : visitorsHelper.generateImportTemplate())
      }
    >
      <IconButton category="secondary" size="small" icon={EllipsisVertical} iconA11yMessage={title} />
    </Menu>
  )
}
