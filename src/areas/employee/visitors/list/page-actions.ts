import { Download, FileSpreadsheet, Upload } from 'lucide-react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { describeImportError } from '~/data/visitors/visitor-import'
import { visitorsHelper } from '~/data/visitors/visitors-helper'
import { visitorsSidebarHelper } from '~/data/visitors/visitors-sidebar-helper'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { sayNotExported } from '~/parts/visitors/list/export-visits'
import { t } from '~/platform/texts/texts'

/** What else people do on the page. */
export const listPageActions = (): MenuEntry[] => [
  ...(visitorsHelper.checkIfImportEnabled()
    ? [
        {
          value: 'import',
          icon: Upload,
          label: t('EMPLOYEEAPP.VISITORS.ACTIONS.IMPORT', 'Import a spreadsheet'),
        },
        {
          value: 'downloadTemplate',
          icon: FileSpreadsheet,
          label: t('EMPLOYEEAPP.VISITORS.ACTIONS.DOWNLOAD_TEMPLATE', 'Download the template'),
        },
      ]
    : []),
  { value: 'export', icon: Download, label: t('EMPLOYEEAPP.VISITORS.ACTIONS.EXPORT', 'Export these visits') },
]

/** Each says itself how it went. */
export async function onInviteDropdownClick(action: string): Promise<void> {
  if (action === 'import') await importVisitors()
  if (action === 'downloadTemplate') await visitorsHelper.generateImportTemplate().catch(sayNotExported)
}

async function importVisitors(): Promise<void> {
  // Another kind of file has been refused already, with a word.
  const found = await visitorsHelper.openImportFileBrowser().catch(() => undefined)
  if (!found) return
  const { isVisitorEmailRequired } = eaVisitorsService.visitorConfig ?? {}
  const { isValid, visitors } = found
  visitorsSidebarHelper.openInviteSidebar(
    { isImport: true, visitors, isVisitorEmailRequired },
    isValid ? undefined : { error: describeImportError() },
  )
}
