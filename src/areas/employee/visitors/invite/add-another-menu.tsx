import { Download, EllipsisVertical, FileSpreadsheet } from 'lucide-react'
import { visitorsHelper } from '~/data/visitors/visitors-helper'
import { IconButton } from '~/kit/buttons/icon-button'
import { Menu } from '~/kit/overlays/menu'
import { t } from '~/platform/texts/texts'
import type { InviteeList } from './invitee-list'

/** A whole list of people comes from a spreadsheet. The phone's app can't read them. */
export function AddAnotherMenu({ list }: { list: InviteeList }) {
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
