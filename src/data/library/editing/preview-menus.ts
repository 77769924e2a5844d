import type { DeviceTemplate, ZonePlacement } from '~/data/playlists/device-template'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { t } from '~/platform/texts/texts'

/** Styles by the names that scripts use, such as `backgroundColor`. */
export type StyleRecord = Record<string, string>

export interface AspectRatio {
  /** Empty for what the channel has. */
  value: string
  name: string
}

/** Where readers see a content. */
export interface Endpoint {
  name: ValueOf<typeof RAZEnums.AppPreviewType>
  icon: string
  isResponsive: boolean
  allowFullscreen: boolean
  disableOrientation: boolean
  width?: number
  height?: number
  /** How many contents such an e-mail holds. */
  limit?: number
}

/** One entry holds others: mails come with one post or with several. */
export type EndpointMenu = Record<string, Endpoint | EndpointGroup>
export interface EndpointGroup extends Pick<Endpoint, 'name' | 'icon'> {
  items: Record<string, Endpoint>
}

/** How large a content is shown. */
export interface ShownSize {
  name: string
  icon: string
  /** Pixels, or what the one is to the other. Missing: as large as there is room. */
  width?: number
  height?: number
  /** It fills the room; width and height are only a proportion. */
  isResponsive?: boolean
  /** It can't be turned. */
  disableOrientation?: boolean
  /** People type the size. */
  isEditable?: boolean
  /** People choose a channel, whose zone has the size. */
  isByChannel?: boolean
  itemAspectRatio?: string
  /** For the frame of the preview. */
  styles?: StyleRecord
}
export type ResolutionMenu = Record<string, ShownSize>

export interface ResolutionOptions {
  resolutionStyles?: StyleRecord
  includeNone?: boolean
  noneResolution?: Partial<ShownSize>
  channel?: ChannelZone
}

interface ChannelZone {
  zoneId?: string | null
  zoneName?: string
  deviceTemplate?: DeviceTemplate
}

const { AppPreviewType } = RAZEnums

/** How a content can lie in its frame. The first entry is for what is usual there. */
export function getAspectRatioMenu({ defaultAspectRatio = '' }: { defaultAspectRatio?: string } = {}): Record<
  string,
  AspectRatio
> {
  const choices: Record<string, AspectRatio> = {
    fill: { value: 'fill', name: t('LIBRARY.ASPECT_RATIOS.FILL', 'Fill') },
    uniform: { value: 'uniform', name: t('LIBRARY.ASPECT_RATIOS.UNIFORM', 'Uniform') },
    uniformfill: { value: 'uniformfill', name: t('LIBRARY.ASPECT_RATIOS.UNIFORM_FILL', 'Uniform Fill') },
  }
  const usual = Object.hasOwn(choices, defaultAspectRatio) ? choices[defaultAspectRatio] : undefined
  return {
    default: usual
      ? { value: usual.value, name: t('LIBRARY.ASPECT_RATIOS.DEFAULT', '{{name}} (Default)', { name: usual.name }) }
      : { value: '', name: t('COMMON.LABELS.NONE', 'None') },
    ...choices,
  }
}

export function getEndpointPreviewMenu(excludeEndpoints: readonly string[] = []): EndpointMenu {
  const framed = { isResponsive: false, allowFullscreen: false, disableOrientation: true }
  const email = { ...framed, icon: 'icon icon-email' }
  const menu: EndpointMenu = {
    article: { ...framed, name: AppPreviewType.Article, icon: 'icon icon-edit-page' },
    deviceapp: {
      name: AppPreviewType.DeviceApp,
      icon: 'icon icon-digital-signage',
      width: 1920,
      height: 1080,
      isResponsive: false,
      allowFullscreen: true,
      disableOrientation: false,
    },
    employeeapp: {
      ...framed,
      name: AppPreviewType.EmployeeApp,
      icon: 'icon icon-employee-app',
      allowFullscreen: true,
    },
    email: {
      name: AppPreviewType.Email,
      icon: email.icon,
      items: {
        emailsingle: { ...email, name: AppPreviewType.EmailSinglePost, limit: 1 },
        emailnewsletter: { ...email, name: AppPreviewType.EmailNewsletter, limit: 8 },
      },
    },
    enterprisemessaging: { ...framed, name: AppPreviewType.EnterpriseMessaging, icon: 'icon icon-connect-app' },
  }
  return Object.fromEntries(Object.entries(menu).filter(([key]) => !excludeEndpoints.includes(key)))
}

/** Without options, only the usual sizes. With them, a channel's zone stands first, or a way to choose one. */
export function getResolutionMenu(options?: ResolutionOptions): ResolutionMenu {
  const sizes = getUsualSizes()
  if (!options) return sizes
  const { resolutionStyles: styles, includeNone, noneResolution, channel } = options
  const icon = 'icon icon-resolution'
  return {
    ...(channel && getZoneResolution(channel)),
    ...(includeNone && {
      none: {
        name: t('COMMON.LABELS.NONE', 'None'),
        icon,
        disableOrientation: true,
        itemAspectRatio: 'none',
        styles: { background: '' },
        ...noneResolution,
      },
    }),
    ...(!channel && {
      bychannel: {
        name: t('LIBRARY.RESOLUTIONS.BY_CHANNEL', 'Preview by Channel'),
        icon: 'icon icon-channel-filled',
        isResponsive: false,
        isByChannel: true,
        width: 1920,
        height: 1080,
      },
    }),
    ...(styles ? Object.fromEntries(Object.entries(sizes).map(([key, size]) => [key, { ...size, styles }])) : sizes),
  }
}

const getUsualSizes = (): ResolutionMenu => ({
  responsive: {
    name: t('LIBRARY.RESOLUTIONS.RESPONSIVE', 'Responsive'),
    icon: 'icon icon-resolution',
    isResponsive: true,
    disableOrientation: true,
  },
  responsive16by9: {
    name: t('LIBRARY.RESOLUTIONS.RESPONSIVE_16_9', 'Responsive 16:9'),
    icon: 'icon icon-resolution',
    isResponsive: true,
    width: 16,
    height: 9,
  },
  '2k': { name: t('LIBRARY.RESOLUTIONS.FULL_HD', 'Full HD'), icon: 'icon icon-full-hd', width: 1920, height: 1080 },
  '4k': { name: t('LIBRARY.RESOLUTIONS.ULTRA_HD', 'Ultra HD'), icon: 'icon icon-4k', width: 3840, height: 2160 },
  tablet: {
    name: t('LIBRARY.RESOLUTIONS.TABLET', 'Tablet'),
    icon: 'icon icon-tablet-resolution',
    width: 768,
    height: 1024,
  },
  phone: {
    name: t('LIBRARY.RESOLUTIONS.PHONE', 'Phone'),
    icon: 'icon icon-mobile-resolution',
    width: 375,
    height: 812,
  },
  custom: {
    name: t('LIBRARY.RESOLUTIONS.CUSTOM', 'Custom'),
    icon: 'icon icon-resolution',
    isEditable: true,
    width: 1280,
    height: 720,
  },
})

/** The channel's zone, under its id. Nothing when the template doesn't say how large it is. */
function getZoneResolution({ zoneId, zoneName, deviceTemplate }: ChannelZone): ResolutionMenu {
  const target = deviceTemplate?.layouts?.[0]?.targets?.find(({ isDefault }) => isDefault)
  const zone = target?.zones?.find((one) => one.zoneId === zoneId)
  if (!zoneId || !zone?.width || !zone.height) return {}
  const data = deviceTemplate?.zones?.find((one) => one.zoneId === zoneId)
  return {
    [zoneId]: {
      name: data?.displayName || zoneName || data?.name || zoneId,
      icon: 'icon icon-menu-mapzones-line',
      width: zone.width,
      height: zone.height,
      styles: styleOfZone(zone),
    },
  }
}

const styleOfZone = ({ backgroundColor, cssStyles }: ZonePlacement): StyleRecord => ({
  boxShadow: 'rgba(0, 0, 0, 0.35) 0px 5px 15px',
  backgroundColor: convertToRgbaColors(backgroundColor),
  ...convertCssToObject(cssStyles),
})

/** The browser reads the styles, so that an address in them stays whole. */
export function convertCssToObject(cssText?: string): StyleRecord {
  const { style } = document.createElement('span')
  style.cssText = convertToRgbaColors(cssText)
  return Object.fromEntries(
    Array.from(style, (name) => [
      name.replaceAll(/(?!^)-([a-z])/g, (_, letter: string) => letter.toUpperCase()),
      style.getPropertyValue(name),
    ]),
  )
}

/** Templates write colours of eight digits with the transparency first, where browsers expect it last. */
export const convertToRgbaColors = (text = ''): string =>
  text.trim().replaceAll(/#([\da-f]{8})/gi, (_, digits: string) => {
    const [alpha = 0, ...colors] = [0, 2, 4, 6].map((place) => parseInt(digits.slice(place, place + 2), 16))
    return `rgba(${[...colors, alpha / 255].join(',')})`
  })

/** What CSS calls an aspect ratio. */
export function convertToObjectFit(aspectRatio?: string | null): '' | 'contain' | 'cover' | 'fill' | 'scale-down' {
  if (aspectRatio === 'uniform') return 'contain'
  if (aspectRatio === 'uniformfill') return 'cover'
  if (aspectRatio === 'fill') return 'fill'
  return aspectRatio === 'none' ? 'scale-down' : ''
}
