import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Extension } from './extension'

const ids = RAZEnums.Extension

const menuOrder: string[] = [
  ids.Browse,
  ids.Dashboard,
  ids.Library,
  ids.NewLibrary,
  ids.Posts,
  ids.Channels,
  ids.Spaces,
  ids.Audiences,
  ids.Pages,
  ids.Broadcasts,
  ids.Devices,
  ids.NewDevices,
  ids.DeviceRecovery,
  ids.DeviceSettings,
  ids.Users,
  ids.NewUsers,
  ids.Maps,
  ids.Reservations,
  ids.ReservationServices,
  ids.Visitors,
  ids.Alerts,
  ids.Analytics,
  ids.AppConfiguration,
  ids.AppSettings,
  ids.Reports,
  ids.DeviceTasks,
  ids.Integrations,
  ids.Cards,
  ids.Downloads,
  ids.Languages,
]

export const extensionServiceHelper = {
  /** In the order of the menu. Those that it doesn't know come last, as they were. */
  processExtensions: (extensions: Extension[]): Extension[] =>
    extensions.toSorted((one, other) => rankOf(one) - rankOf(other)),
}

function rankOf({ id }: Extension): number {
  const place = menuOrder.indexOf(id)
  return place < 0 ? menuOrder.length : place
}
