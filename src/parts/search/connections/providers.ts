import { Cloud, type LucideIcon } from 'lucide-react'
import { FederatedProviderKey } from '~/platform/enums/federated-search-enums'
import { t } from '~/platform/texts/texts'

interface Provider {
  icon: LucideIcon
  name: string
  /** Invites people who haven't connected it yet. */
  getLabel(): string
}

const { SharePoint, GoogleDrive } = FederatedProviderKey

const FederatedProviderMeta: Partial<Record<string, Provider>> = {
  [SharePoint]: {
    icon: Cloud,
    name: 'SharePoint',
    getLabel: () => t('EMPLOYEEAPP.SEARCH.CONNECTIONS.SHAREPOINT', 'Search your SharePoint here, too'),
  },
  [GoogleDrive]: {
    icon: Cloud,
    name: 'Google Drive',
    getLabel: () => t('EMPLOYEEAPP.SEARCH.CONNECTIONS.GOOGLE_DRIVE', 'Search your Google Drive here, too'),
  },
}

/** Nothing for services that this client doesn't know. */
export const findProvider = (key = ''): Provider | undefined => FederatedProviderMeta[key]
