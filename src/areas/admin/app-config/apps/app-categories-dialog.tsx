import { appLinksApiService } from '~/data/app-links/app-links-api-service'
import { CategoriesDialog } from '~/parts/translations/categories-dialog'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

/** The categories of apps. */
export default function EmployeeAppConfigEditAppLinkCategories(
  dialog: DialogProps<'employeeAppConfigEditAppLinkCategories'>,
) {
  return (
    <CategoriesDialog
      {...dialog}
      title={t('APPCONFIG.APP_LINKS.CATEGORIES_TITLE', 'App categories')}
      purpose={t('APPCONFIG.APP_LINKS.CATEGORIES_PURPOSE', 'With them, people find the apps that belong together.')}
      service={appLinksApiService}
      source={{ serviceName: 'applinks', entityName: 'AppLink', entityReference: 'category' }}
    />
  )
}
