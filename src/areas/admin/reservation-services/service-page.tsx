import { useCurrentStateAndParams } from '@uirouter/react'
import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { ancillaryApiService, workplaceServiceEvents } from '~/data/workplace-services/ancillary-api-service'
import type { ServiceMenu } from '~/data/workplace-services/workplace-service'
import { AdminPage, PageAction } from '~/kit/layout/admin-page'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { MissingRecord } from '~/parts/editing/editor-states'
import { createOpenRecord } from '~/parts/editing/open-record'
import { findChangedFields } from '~/platform/changes'
import { modalService } from '~/platform/dialogs'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { durationInWords } from '~/platform/time/format'
import { OfferTable } from './offer-table'
import { menusOf } from './offers'
import { askToRemove } from './remove'
import { editNewest, makeOnce, removeOnce } from './saving'

export default function ReservationServicePage() {
  const serviceId = String(useCurrentStateAndParams().params.serviceId)
  return <ServicePage key={serviceId} serviceId={serviceId} />
}

/** The menus of a service. */
const ServicePage = observer(function ServicePage({ serviceId }: { serviceId: string }) {
  const [record] = useState(() =>
    createOpenRecord(
      () =>
        ancillaryApiService.getServices({ ids: serviceId, limit: 1 }).map(({ items: [service] }) => service ?? null),
      workplaceServiceEvents.subscribe,
    ),
  )
  useEffect(() => record.follow(), [record])
  const service = record.item
  const edit = (menu?: ServiceMenu) => editMenu(serviceId, menu)
  const add = t('SERVICES.MENU.ADD', 'Add menu')
  return (
    <AdminPage
      title={service?.name ?? t('SERVICES.TITLE', 'Services')}
      backHref={routerService.getHref('reservationServices.services') ?? undefined}
      action={
        service && (
          <PageAction icon={Plus} onClick={() => edit()}>
            {add}
          </PageAction>
        )
      }
    >
      {service ? (
        <OfferTable<ServiceMenu>
          label={t('SERVICES.MENUS', 'Menus')}
          retrieveItemsAsync={(criteria) => ancillaryApiService.getMenus({ ...criteria, serviceId })}
          describe={({ preparationTime = 0 }) =>
            preparationTime > 0
              ? t('SERVICES.MENU.BEFORE', 'Order {{time}} before', { time: durationInWords(preparationTime) })
              : ''
          }
          emptyState={
            <EmptyState
              title={t('SERVICES.MENU.NONE', 'No menus yet')}
              text={t('SERVICES.MENU.NONE_HINT', 'Each has what can be ordered for one occasion, such as breakfast.')}
              buttonText={add}
              onButtonClick={() => edit()}
            />
          }
          onOpen={({ id }) => void routerService.navigate('reservationServices.menu', { serviceId, menuId: id })}
          onEdit={edit}
          onDelete={({ id, name }) =>
            void askToRemove({
              name,
              consequence: t(
                'SERVICES.MENU.DELETE_TEXT',
                'Rooms that offer this menu won’t offer anything in its place.',
              ),
              remove: () =>
                removeOnce(ancillaryApiService.deleteMenu([id]), () => ancillaryApiService.getMenus({ ids: id })),
            })
          }
        />
      ) : (
        <MissingRecord
          failure={record.failure}
          goneTitle={t('SERVICES.GONE', 'This service isn’t there anymore')}
          list="reservationServices.services"
          onTryAgain={() => void record.read()}
        />
      )}
    </AdminPage>
  )
})

const editMenu = (serviceId: string, menu?: ServiceMenu) => {
  const menus = menusOf(serviceId)
  const make = makeOnce(menus)
  void modalService.ask({
    component: 'serviceOfferModal',
    resolve: {
      title: menu ? t('SERVICES.MENU.EDIT', 'Edit menu') : t('SERVICES.MENU.ADD', 'Add menu'),
      offer: {
        name: menu?.name ?? '',
        status: menu?.status ?? 'Active',
        preparationTime: menu?.preparationTime ?? 60,
      },
      save: (offer) =>
        menu
          ? editNewest(menus, menu, () => findChangedFields(menu, { ...menu, ...offer }))
          : make({ ...offer, serviceId }),
    },
  })
}
