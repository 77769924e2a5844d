import type { DeviceTemplate } from '~/data/playlists/device-template'
import { playlistService } from '~/data/playlists/playlist-service'
import { ComboBox } from '~/kit/fields/combo-box'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { text } from '~/kit/fields/list-entry.css'
import type { RowRange, SuggestionRow } from '~/kit/fields/suggestions'
import { useLoaded } from '~/kit/layout/use-loaded'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { TemplateDrawing } from './template-drawing'

interface Props extends FieldTexts {
  /** What the edited channel has now. It comes first, also when it has been disabled or deleted since. */
  current?: DeviceTemplate
  /** Missing for the usual template, with one zone that fills the screen. */
  value: DeviceTemplate | undefined
  /** Whoever asks first, and hears no, leaves the value as it is. */
  onChange: (template: DeviceTemplate | undefined) => void
  disabled?: boolean
}

interface TemplateRow extends SuggestionRow {
  deviceTemplate?: DeviceTemplate
}

/** How the screen of a playlist channel is divided. */
export function RazTemplateSelector({ current, value, onChange, ...field }: Props) {
  const { result: usual = fullScreen() } = useLoaded(readUsualTemplate)
  return (
    <ComboBox<TemplateRow>
      label={t('PLAYLISTS.TEMPLATE', 'Screen layout')}
      {...field}
      value={rowOf(value ?? usual)}
      onChange={(row) => {
        const template = row && 'deviceTemplate' in row ? row.deviceTemplate : undefined
        onChange(template && idOf(template) !== RAZEnums.Guid.Empty ? template : undefined)
      }}
      retrieveItemsAsync={(keywords, page) => getTemplates(keywords, page, current)}
      renderStart={(row) => 'deviceTemplate' in row && row.deviceTemplate && drawSmall(row.deviceTemplate)}
      renderItem={(row) => (
        <>
          {row.deviceTemplate && drawSmall(row.deviceTemplate)}
          <span className={text}>{row.label}</span>
        </>
      )}
    />
  )
}

const drawSmall = (template: DeviceTemplate) => <TemplateDrawing template={template} isThumbnail />

/** People who search want what they have named. Otherwise the channel's own template stands above the others. */
async function getTemplates(keywords: string, { start, limit }: RowRange, current: DeviceTemplate | undefined) {
  const own = keywords ? undefined : current
  // The first page had three rows more.
  const criteria = { start: own && start > 0 ? start - 3 : start, limit, ...(keywords && { keywords }) }
  const { items, size } = await playlistService.getTemplates(
    criteriaHelper.withFilters(criteria, {
      includeDefaultTemplate: true,
      excludeTemplateIds: own && idOf(own),
    }),
  )
  const rows = items.map(rowOf)
  if (!own || start > 0) return { items: rows, size }
  const headings = [t('PLAYLISTS.TEMPLATES.IN_USE', 'In use'), t('PLAYLISTS.TEMPLATES.OTHERS', 'Other layouts')]
  const [inUse, others] = headings.map((label) => ({ label, _isGroup: true }))
  return { items: [inUse, rowOf(own), others, ...rows].filter((row) => row !== undefined) }
}

const readUsualTemplate = () =>
  playlistService
    .getTemplates({ limit: 1, filters: [{ key: 'includeDefaultTemplate', value: true }] })
    .map(({ items }) => items.find(({ id }) => id === RAZEnums.Guid.Empty))

/** Until the server has said more of it. */
const fullScreen = (): DeviceTemplate => ({ id: RAZEnums.Guid.Empty, name: nameOfUsual(), zones: [] })

/** A channel's copy stands for the template that it was made from. */
const idOf = ({ templateId, id }: DeviceTemplate) => templateId ?? id

const rowOf = (deviceTemplate: DeviceTemplate): TemplateRow => ({
  id: idOf(deviceTemplate),
  label: getTemplateLabel(deviceTemplate),
  deviceTemplate,
})

/** Its name, with what people should know before they choose it. The usual one has our name for it in every language. */
export function getTemplateLabel({ id, name, isDisabled, isTemplateDeleted, isCustomized }: DeviceTemplate): string {
  let label = id === RAZEnums.Guid.Empty ? nameOfUsual() : name
  if (isDisabled) label = t('PLAYLISTS.TEMPLATES.IS_DISABLED', '{{name}} (disabled)', { name: label })
  if (isTemplateDeleted) label = t('PLAYLISTS.TEMPLATES.IS_DELETED', '{{name}} (deleted)', { name: label })
  return isCustomized ? t('PLAYLISTS.TEMPLATES.IS_CUSTOM', '{{name}} (custom)', { name: label }) : label
}

const nameOfUsual = () => t('PLAYLISTS.TEMPLATES.FULL_SCREEN', 'Full screen')
