import { CalendarPlus, Download, FileInput, Plus } from 'lucide-react'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import { PageAction } from '~/kit/layout/admin-page'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { PageMenu } from '~/parts/editing/page-menu'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { modalService } from '~/platform/dialogs'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { t } from '~/platform/texts/texts'

interface Props {
  /** The one on show. */
  location?: ChosenNetwork
  /** Nothing can be made before there is one. */
  noBuilding?: boolean
  onProvider(provider: ReservationProvider): void
  /** Places were read from a workbook, perhaps into another location. */
  onImport(location: ChosenNetwork): void
  onExport(): void
}

/** Makes a place. A menu has the ways to bring in many, and to take them along. */
export function NewResource({ location, noBuilding, onProvider, onImport, onExport }: Props) {
  const act = async (action: string) => {
    if (action === 'export') return onExport()
    if (action === 'provider') {
      const component = 'reservationManageProvider'
      const provider = await modalService.ask({ component, size: 'reservation-manage-provider', resolve: {} })
      if (provider) onProvider(provider)
      return
    }
    const component = 'reservationImportResourceModal'
    const resolve = { noBuilding, currentLocation: location }
    const imported = await modalService.ask({ component, size: 'reservation-import-resources', resolve })
    if (imported?.location) onImport(imported.location)
  }
  return (
    <>
      <PageMenu items={getChoices()} onAction={(action) => void act(action)} />
      <PageAction icon={Plus} onClick={() => void createPlace({ location, noBuilding })}>
        {t('RESERVATIONS.RESOURCES.ADD', 'Add place')}
      </PageAction>
    </>
  )
}

/** The list follows. */
export const createPlace = (resolve: Pick<Props, 'location' | 'noBuilding'>) =>
  modalService.ask({ component: 'reservationCreateResource', size: 'reservation-edit-resource', resolve })

const getChoices = (): MenuEntry[] => [
  ...(hasProviders()
    ? [{ value: 'provider', label: t('RESERVATIONS.PROVIDERS.ADD', 'Add Provider'), icon: CalendarPlus }]
    : []),
  { value: 'import', label: t('RESERVATIONS.RESOURCES.IMPORT', 'Import from a workbook'), icon: FileInput },
  { value: 'export', label: t('RESERVATIONS.RESOURCES.EXPORT', 'Export as a workbook'), icon: Download },
]

/** Unless somebody has switched them off. */
const hasProviders = () => featureService.getFeature(FeatureEnums.Feature.ReservationsResourceProviders) !== false
