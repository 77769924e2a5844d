import type { PlanShape } from '~/data/maps/map-item'
import type { Delegate } from '~/data/reservations/people/delegate'
import type { NetworkNotificationConfiguration } from '~/data/reservations/settings/notification-configuration'
import type { CheckpointTrigger, ReservationRule } from '~/data/reservations/rules/reservation-rule'
import type {
  ProviderChanges,
  ProviderFilter,
  ProviderRoomQuery,
  ReservationProvider,
} from '~/data/reservations/outside-calendars/reservation-provider'
import type { PlaceTab } from '~/data/reservations/reservations-ui-service'
import type { Resource } from '~/data/reservations/places/resource'
import type { IotDevice, IotDeviceRegistration, SensorDevice } from '~/data/sensors/sensor'
import type { Grant } from '~/parts/grants/grant'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /**
     * Edits a building, what lies in it, or something else that can be booked. Answers it as it was saved, and nothing when
     * it was deleted. `reservationsUIService.openEditResourceModal` opens it.
     */
    reservationEditResource: {
      resolve: { model: { item: { id: string; name?: string }; selectedTab?: PlaceTab } }
      result: Resource | undefined
    }
    /** The same for locations above the buildings. */
    reservationEditNetworkResource: {
      resolve: { model: { id: string; name?: string; parentId?: string; type?: string } }
      result: Resource
    }
    /** Makes a place. It begins with the location. Without any building there is no place for it yet. */
    reservationCreateResource: { resolve: { location?: ChosenNetwork; noBuilding?: boolean }; result: Resource }
    /** Draws, moves or reshapes a place on its floor's plan, and saves nothing. */
    reservationEditResourceFloorplan: {
      resolve: {
        model: {
          id?: string
          name?: string
          floorId: string
          type: string
          subType?: string
          geoJSON?: PlanShape | null
          /** Of an outline that isn't saved yet. */
          layerId?: string
        }
      }
      /** With the layer of the account on which it lies, where floors have some. */
      result: { geoJSON: PlanShape; layerId?: string }
    }
    /** Changes a copy of the rule, or makes one, for a place of this type. */
    resourceAddReservationRule: {
      resolve: { rule?: ReservationRule; resource: Pick<Resource, 'type'> & Partial<Resource> }
      result: ReservationRule
    }
    /** Changes a copy of what follows a checkpoint, or makes one. */
    resourceReservationRulesCheckpointEditTrigger: { resolve: { model?: CheckpointTrigger }; result: CheckpointTrigger }

    reservationImportResourceModal: {
      resolve: { noBuilding?: boolean; currentLocation?: ChosenNetwork }
      result: { location?: ChosenNetwork }
    }
    reservationBatchEditResources: { resolve: { model: { items: readonly Resource[] } }; result: void }
    reservationResourcesBatchPrintQrcode: { resolve: { model: { items: readonly Resource[] } }; result: void }

    /** Changes the grant, or makes one at the location. */
    reservationConciergeModal: { resolve: { item?: Grant; location?: ChosenNetwork }; result: Grant | null }
    /** Settles who may book for somebody, or begins with choosing for whom. */
    reservationDelegatesModal: { resolve: { item?: Delegate }; result: void }
    /** Changes what people are sent at a location or a floor, or begins with choosing one. */
    notificationTemplateEditor: {
      resolve: { model?: NetworkNotificationConfiguration }
      result: NetworkNotificationConfiguration | null
    }

    /** Sets up a calendar provider, or a new one. */
    reservationManageProvider: { resolve: { model?: ReservationProvider }; result: ReservationProvider }
    reservationProviderChangePassportModal: { resolve: { model: ReservationProvider }; result: ReservationProvider }
    /** Asks whether it may go. */
    reservationDeleteProviderModal: { resolve: { model: ReservationProvider }; result: void }
    /** Says which rooms would come, go and change, and asks whether they shall. Emptied, no building is left. */
    reservationChangesConfirmationModal: { resolve: { model: ProviderChanges; isEmptied?: boolean }; result: true }
    /** Changes a copy of the filter, or makes one. The query is the last one of the rooms that are shown behind it. */
    reservationConfigureResourcesFilter: {
      resolve: { provider: ReservationProvider; resourceQuery?: ProviderRoomQuery; model?: ProviderFilter }
      result: ProviderFilter
    }

    /** Registers a device that another company's service hands over, or edits one. */
    reservationIotDevicesModal: {
      resolve: { item: IotDeviceRegistration; isRegistering: true } | { item: IotDevice; isRegistering?: false }
      result: true
    }

    /** Sensors: `locationId` is the location of the list that they are opened from. */
    reservationIotSensorsAddModal: { resolve: { context: { locationId: string } }; result: true }
    reservationIotSensorsEditModal: {
      resolve: { context: { locationId: string; model: SensorDevice } }
      result: true
    }
    reservationIotSensorsBatchEditModal: {
      resolve: { context: { locationId: string; sensors: readonly SensorDevice[] } }
      result: true
    }
    /** The list hears of each part that is stored, also while the dialog stays open for the rest. */
    iotSensorsImportSensors: {
      resolve: { context: { locationId: string; onImportSuccess(): void } }
      result: true
    }
  }
}

registerDialogs({
  reservationEditResource: () => import('./place/edit-resource'),
  reservationEditNetworkResource: () => import('./place/edit-network-resource'),
  reservationCreateResource: () => import('./place/create-resource'),
  reservationEditResourceFloorplan: () => import('./place/on-plan/edit-floorplan'),
  reservationBatchEditResources: () => import('./places/batch/batch-edit-resources'),
  resourceAddReservationRule: () => import('./rules/editor/resource-add-reservation-rule'),
  resourceReservationRulesCheckpointEditTrigger: () => import('./rules/checkpoint/edit-trigger'),
  reservationImportResourceModal: () => import('./workbooks/import-resources'),
  reservationResourcesBatchPrintQrcode: () => import('./qr-codes/print-codes'),
  notificationTemplateEditor: () => import('./settings/notifications/template/notification-template-editor'),
  reservationDelegatesModal: () => import('./settings/delegates/reservation-delegates-modal'),
  reservationConciergeModal: () => import('./settings/concierge/reservation-concierge-modal'),
  reservationIotDevicesModal: () => import('./devices/reservation-iot-devices-modal'),
  reservationManageProvider: () => import('./calendars/manage-provider'),
  reservationProviderChangePassportModal: () => import('./calendars/change-passport'),
  reservationDeleteProviderModal: () => import('./calendars/delete-provider'),
  reservationChangesConfirmationModal: () => import('./calendars/changes-confirmation'),
  reservationConfigureResourcesFilter: () => import('./calendars/rooms/configure-resources-filter'),
  reservationIotSensorsAddModal: () => import('./sensors/reservation-iot-sensors-add-modal'),
  reservationIotSensorsEditModal: () => import('./sensors/reservation-iot-sensors-edit-modal'),
  reservationIotSensorsBatchEditModal: () => import('./sensors/reservation-iot-sensors-batch-edit-modal'),
  iotSensorsImportSensors: () => import('./sensors/import/iot-sensors-import-sensors'),
})
