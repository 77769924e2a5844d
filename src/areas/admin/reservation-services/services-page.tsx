import { Plus } from 'lucide-react'
import { ancillaryApiService } from '~/data/workplace-services/ancillary-api-service'
import type { WorkplaceService } from '~/data/workplace-services/workplace-service'
import { AdminPage, PageAction } from '~/kit/layout/admin-page'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { modalService } from '~/platform/dialogs'
import { serviceUtils } from '~/platform/requests/service-utils'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { makeOnce, removeOnce } from './make-once'
import { OfferTable } from './offer-table'
import { askToRemove } from './remove'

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
            consequence: t('SERVICES.DELETE_TEXT', 'Nobody will be able to order from its menus any more.'),
            remove: () =>
              removeOnce(ancillaryApiService.deleteService([id]), () => ancillaryApiService.getServices({ ids: id })),
          })
        }
      />
    </AdminPage>
  )
}

const edit = (service?: WorkplaceService) => {
  const { createService, editService, getServices } = ancillaryApiService
  const make = makeOnce<Omit<WorkplaceService, 'id'>, WorkplaceService>({
    create: createService,
    list: () => serviceUtils.getAllItemsPaged(getServices, { limit: 100 }),
    edit: editService,
  })
  void modalService.ask({
    component: 'serviceOfferModal',
    resolve: {
      title: service ? t('SERVICES.EDIT', 'Edit service') : t('SERVICES.ADD', 'Add service'),
      offer: { name: service?.name ?? '', status: service?.status ?? 'Active' },
      save: ({ name, status }) => (service ? editService({ ...service, name, status }) : make({ name, status })),
    },
  })
}
