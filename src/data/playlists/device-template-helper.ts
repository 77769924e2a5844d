import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import type { DeviceTemplate, FullZone, LayoutTarget, TemplateLayout } from './device-template'

const { Guid, MultiZone, MultiZoneDefaultResolution: usualDisplay } = RAZEnums

type MaybeTemplate = Partial<DeviceTemplate> | null | undefined

/** Finds what belongs together in a template of a display: layouts, sizes and zones. What is missing gives nothing. */
export const deviceTemplateHelper = {
  getDeviceTemplate: <Template extends { id: string }>(
    templates: readonly Template[] | null | undefined,
    templateId: string | undefined,
  ): Template | undefined => templates?.find(({ id }) => id === templateId),

  /** The layout of this name, or else the first. */
  getLayout: (layouts: readonly TemplateLayout[] | null | undefined, layoutName?: string): TemplateLayout | undefined =>
    layouts?.find(({ name }) => layoutName && name === layoutName) ?? layouts?.[0],

  /** The layout as it is for displays of this size, usually Full HD, or else for the first size. */
  getLayoutTarget(
    layout: TemplateLayout | null | undefined,
    resolution?: Partial<Record<'width' | 'height', number>>,
  ): LayoutTarget | undefined {
    const wantedWidth = resolution?.width || usualDisplay.Width
    const wantedHeight = resolution?.height || usualDisplay.Height
    const targets = layout?.targets
    return targets?.find(({ width, height }) => width === wantedWidth && height === wantedHeight) ?? targets?.[0]
  },

  findZonesByZoneId: <Zone extends { zoneId: string }>(
    zones: readonly Zone[] | null | undefined,
    zoneId: string | null | undefined,
  ): Zone | undefined => (zoneId ? zones?.find((zone) => zone.zoneId === zoneId) : undefined),

  /** A zone with its place on the display. What the template says of the zone itself counts more. */
  getFullZoneData(template: MaybeTemplate, zoneId: string | null | undefined): FullZone | undefined {
    const targets = template?.layouts?.[0]?.targets
    const zone = deviceTemplateHelper.findZonesByZoneId(template?.zones, zoneId)
    if (!targets || !zone) return undefined
    return { ...deviceTemplateHelper.findZonesByZoneId(targets[0]?.zones, zoneId), ...zone }
  },

  /** What stands above a zone's items. */
  getPlaylistZoneResolutionInfo(zone: FullZone | null | undefined): string {
    // One that has no place on the display has no size.
    if (zone?.width === undefined) return ''
    const intro =
      zone.settings?.maxItems === 1
        ? 'This zone supports a single media item and the recommended resolution is'
        : "This zone's recommended resolution is"
    return `${intro} ${zone.width}px X ${zone.height}px.`
  },

  /** The zone that stands for the whole channel. */
  getDefaultZone: (template: MaybeTemplate): FullZone | undefined =>
    deviceTemplateHelper.getFullZoneData(template, template?.zones?.find(({ isDefault }) => isDefault)?.zoneId),

  /** Its name, cut where it is too long for a menu. */
  getZoneName(zone: { name?: string; isDefault?: boolean } | null | undefined, truncateLength?: number): string {
    if (!zone) return ''
    const { name = '', isDefault } = zone
    const limit = truncateLength || MultiZone.MaximumZoneNameLength
    const shownName = name.length > limit ? `${name.slice(0, limit)}...` : name
    return isDefault ? t('LIBRARY.ASPECT_RATIOS.DEFAULT', '{{name}} (Default)', { name: shownName }) : shownName
  },

  /** What can be done with a template where all are listed. With the usual one, nothing: everybody needs it. */
  getDeviceTemplateContextMenu({ id, isSystem = false, isDisabled = false }: Partial<DeviceTemplate>) {
    if (id === Guid.Empty) return null
    const isOffered: Record<string, boolean> = {
      disable: !isDisabled,
      enable: isDisabled,
      update: !isSystem,
      delete: !isSystem,
    }
    return [{ items: getActions().filter(({ value }) => isOffered[value] ?? true) }]
  },
}

const getActions = () => [
  { value: 'preview', label: t('COMMON.LABELS.PREVIEW', 'Preview'), icon: 'icon-preview' },
  { value: 'disable', label: t('COMMON.ACTIONS.DISABLE', 'Disable'), icon: 'icon-eye-disabled' },
  { value: 'enable', label: t('COMMON.ACTIONS.ENABLE', 'Enable'), icon: 'icon-eye-enabled' },
  { value: 'update', label: t('COMMON.ACTIONS.UPDATE', 'Update'), icon: 'icon-upload' },
  { value: 'export', label: t('COMMON.ACTIONS.EXPORT', 'Export'), icon: 'icon-download' },
  { value: 'delete', label: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: 'icon-trash', isNegative: true },
]
