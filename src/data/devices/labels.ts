import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import type { DeviceStatus } from './device-status'

/** What people call a type of device. Types that are newer than this client keep the server's name. */
export const translateDeviceType = (type: string): string => names[type.toLowerCase()] ?? type

const names: Readonly<Record<string, string>> = {
  android: 'Android',
  brightsign: 'Brightsign',
  chromeos: 'ChromeOS',
  cisco: 'Cisco',
  cre: 'CRE',
  crestron: 'Crestron',
  directx: 'DirectX',
  'dmp-4310': 'DMP4310',
  'dmp-4400': 'DMP4400',
  edge300: 'Edge300',
  edge340: 'Edge340',
  html5client: 'HTML5 Client',
  iec: 'IEC',
  intel: 'Intel',
  ios: 'iOS',
  lgwebos: 'LGWebOS',
  linux: 'Linux',
  macos: 'macOS',
  mersive: 'Mersive',
  pwa: 'PWA',
  samsungtv: 'SamsungTV',
  surevue: 'SureVue',
  tizentv: 'TizenTV',
  uwp: 'UWP',
  webexboard: 'Webex Board',
  webexcontrolhubdevice: 'Webex Control Hub',
  webexphone: 'Webex Phone',
  webexroomkit: 'Webex Room Kit',
  webexshare: 'Webex Share',
  webexunknown: 'Webex Unknown',
  windows: 'Windows',
}

/** All types that people can look for, by name. One of them has capitals on the server. */
export const deviceTypes: readonly string[] = Object.keys(names).map((type) =>
  type === 'iec' ? RAZEnums.DeviceType.IEC : type,
)

/** What people call a status. */
export const translateDeviceStatus = (status: DeviceStatus): string => statusNames[status]?.() ?? status

const statusNames: Readonly<Record<DeviceStatus, () => string>> = {
  Online: () => t('DEVICES.STATUS.ONLINE', 'Online'),
  Offline: () => t('DEVICES.STATUS.OFFLINE', 'Offline'),
  Failed: () => t('DEVICES.STATUS.FAILED', 'Failed'),
  LostCommunication: () => t('DEVICES.STATUS.LOST_COMMUNICATION', 'Lost communication'),
}

/** The picture of a device's platform, in the page's folder. "device group" has one too. */
export function deviceIcon(platform?: string | null, isSquare = false): string {
  const shape = isSquare ? 'square' : 'circle'
  return `images/device-icons/${shape}/${icons[platform?.toLowerCase() ?? ''] ?? 'generic-device'}-${shape}.svg`
}

const icons: Readonly<Record<string, string>> = {
  chromeos: 'chrome',
  brightsign: 'brightsign',
  intel: 'intel',
  mediavue: 'mediavue',
  samsung: 'samsung',
  windows: 'windows',
  'device group': 'generic-device-group',
  tizentv: 'tizen',
}
