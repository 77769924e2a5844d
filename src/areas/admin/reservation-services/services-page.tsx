import { Plus } from 'lucide-react'
import { ancillaryApiService } from '~/data/workplace-services/ancillary-api-service'
import type { WorkplaceService } from '~/data/workplace-services/workplace-service'
import { AdminPage, PageAction } from '~/kit/layout/admin-page'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { findChangedFields } from '~/platform/changes'
import { modalService } from '~/platform/dialogs'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { OfferTable } from './offer-table'
import { services } from './offers'
import { askToRemove } from './remove'
import { editNewest, makeOnce, removeOnce } from './saving'

/** Who brings people something when they book a room: a kitchen, technicians. */
export default function ReservationServicesPage() {
  const title = t('SERVICES.TITLE', 'Services')
  const add = t('SERVICES.ADD', 'Add service')
  return (
    <AdminPage
      title={title}
      action={
        <PageAction icon={Plus} onClick={() => edit()}>
          {add}
        </PageAction>
      }
    >
      <OfferTable<WorkplaceService>
        label={title}
        retrieveItemsAsync={ancillaryApiService.getServices}
        emptyState={
          <EmptyState
            title={t('SERVICES.NONE', 'Nobody can order anything yet')}
            text={t('SERVICES.NONE_HINT', 'Add a kitchen, say, and what it cooks. Rules of rooms then offer it.')}
            buttonText={add}
            onButtonClick={() => edit()}
          />
        }
        onOpen={({ id }) => void routerService.navigate('reservationServices.service', { serviceId: id })}
        onEdit={edit}
        onDelete={({ id, name }) =>
          void askToRemove({
            name,
            consequence: t('SERVICES.DELETE_TEXT', 'Nobody will be able to order from its menus anymore.'),
            remove: () =>
              removeOnce(ancillaryApiService.deleteService([id]), () => ancillaryApiService.getServices({ ids: id })),
          })
        }
      />
    </AdminPage>
  )
}

const edit = (service?: WorkplaceService) => {
  const make = makeOnce(services)
  void modalService.ask({
    component: 'serviceOfferModal',
    resolve: {
      title: service ? t('SERVICES.EDIT', 'Edit service') : t('SERVICES.ADD', 'Add service'),
      offer: { name: service?.name ?? '', status: service?.status ?? 'Active' },
      save: ({ name, status }) =>
        service
          ? editNewest(services, service, () => findChangedFields(service, { ...service, name, status }))
          : make({ name, status }),
    },
  })
}
