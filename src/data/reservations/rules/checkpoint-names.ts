import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isValidUrl } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import type { ReservationRule, RuleValue } from './reservation-rule'

/** What checkpoints are called. */
export const checkpointNames = {
  /** For lists and filters. One that nobody has named goes by what it shows: "Notice: intranet.example". */
  getCheckpointName({ name, type, value = {} }: Pick<ReservationRule, 'name' | 'type' | 'value'>): string {
    if (name) return name
    if (type === ReservationEnums.WorkflowRule.RequireApproval) {
      return t('EMPLOYEEAPP.RESERVATIONS.LABELS.WORKFLOWS.REQUIRES_APPROVAL', 'Requires approval')
    }
    const kind = kinds[type]?.()
    return kind
      ? `${kind}: ${writeContent(value)}`
      : t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINTS.UNKNOWN', 'Unknown')
  },

  /** Above the checkpoint itself. Only one with neither name nor description goes by its type. */
  getCheckpointLabel: (
    { name, description, type }: Pick<ReservationRule, 'name' | 'description' | 'type'>,
    typePrefix = '',
    typeSuffix = '',
  ): string => [name, description].filter(Boolean).join(' - ') || `${typePrefix}${type}${typeSuffix}`,
}

const kinds: Readonly<Record<string, () => string>> = {
  Notice: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINTS.NOTICE', 'Notice'),
  Form: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINTS.FORM', 'Form'),
  Consent: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINTS.CONSENT', 'Consent'),
}

function writeContent({ content, url, html = '' }: RuleValue): string {
  if (content) return content.type
  if (url) return writeHost(/^https?:\/\//.test(url) ? url : `https://${url}`)
  const blocks = [...new DOMParser().parseFromString(html, 'text/html').body.childNodes]
  // Of a list only its first entry. What stands outside of any block counts too.
  const texts = blocks.flatMap((block) => (block.hasChildNodes() ? [...block.childNodes] : [block]))
  const first = texts.map(({ textContent }) => textContent?.trim()).find(Boolean)
  return first ?? t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINTS.DOCUMENT', 'document')
}

function writeHost(address: string): string {
  return isValidUrl(address) && URL.canParse(address) ? new URL(address).hostname.replace(/^www\./, '') : address
}
