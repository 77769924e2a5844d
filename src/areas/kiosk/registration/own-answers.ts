import type { Visitor } from '~/data/visitors/visitor'
import { mapVisitorCustomField, toAddressString } from '~/data/visitors/visitor-form'
import type { VisitorQuestion } from '~/data/visitors/visitor-settings'
import { type FormField, listIn, partsIn } from '~/parts/forms/form-field'
import { isOwnQuestion } from '~/parts/visitors/own-questions'
import { asFormField } from '~/parts/visitors/registration-fields'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { isOpen } from '../reception/questions'

interface OwnAnswer {
  id: string
  displayName?: string
  /** Markup; nothing when it is still missing. */
  text?: string
}

export interface OwnAnswers {
  /** A photo is only named when it is missing. */
  preRegResponse: OwnAnswer[]
  /** What has to be answered, by whom and where. */
  hasVisitorFieldsOutstanding: boolean
  hasKiosksFieldsOutstanding: boolean
  hasHostFieldsOutstanding: boolean
}

/** What a visitor has told of themselves, and what is missing. The tablet at the reception asks for the same. */
export function readOwnAnswers(visitor: Visitor, fields: readonly VisitorQuestion[]): OwnAnswers {
  const found: OwnAnswers = {
    preRegResponse: [],
    hasVisitorFieldsOutstanding: false,
    hasKiosksFieldsOutstanding: false,
    hasHostFieldsOutstanding: false,
  }
  for (const asked of fields) {
    const { id, displayName, isRequired = false, isSystemField, displayTarget } = asked
    const isPhoto = id === 'photoContentUrl'
    if (isSystemField && !isPhoto) continue
    const field = withAnswer(visitor, asked)
    const isMissing = isRequired && isOpen({ ...field, isRequired })
    if (!isOwnQuestion(asked)) found.hasHostFieldsOutstanding ||= isMissing
    else if (isMissing && displayTarget === 'Kiosk') found.hasKiosksFieldsOutstanding = true
    else {
      found.hasVisitorFieldsOutstanding ||= isMissing
      const text = isPhoto ? '' : writeAnswer(field)
      if (text || isMissing) found.preRegResponse.push({ id, displayName, text: text || undefined })
    }
  }
  return found
}

function withAnswer(visitor: Visitor, asked: VisitorQuestion): FormField {
  const field = asFormField(asked)
  const { id } = asked
  if (id === 'photoContentUrl') {
    return {
      ...field,
      model: { id, value: { photoContentId: visitor.photoContentId, photoContentUrl: visitor.thumbnail } },
    }
  }
  const answer = visitor.customFields.find((one) => one.id === id)
  if (answer) mapVisitorCustomField(field, answer)
  return field
}

function writeAnswer({ type, model, options }: FormField): string {
  const { value, customValue } = model ?? {}
  if (type === 'Address') return toAddressString(partsIn(value))
  if (value === true) return t('COMMON.LABELS.YES', 'Yes')
  const write = (one: unknown): string => {
    if (one === 'other' && customValue !== undefined) return customValue
    const { name } = partsIn<{ name: string }>(one)
    return name ?? options?.items?.find((item) => item.value === one)?.label ?? (one ? String(one) : '')
  }
  return escapeHtml((Array.isArray(value) ? listIn(value) : [value]).map(write).filter(Boolean).join(', '))
}
