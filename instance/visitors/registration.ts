import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import type { Data } from '../core/data'
import { noteProgress, progressOf, visitsIn } from './visit'

const { Complete, Partial } = VisitorsEnums.RegistrationStatus

/** Whoever has answered all that visitors have to is registered, also for the visits that wait for it. */
export function register(visitorId: string | undefined, data: Data): void {
  const { id, customFields: sent } = data.visitors.get(visitorId)
  const customFields = (sent ?? []).map((answer) => ({
    ...answer,
    displayName: data.visitorFields.find(answer.id)?.displayName,
  }))
  const isAnswered = (fieldId: string) => customFields.some((answer) => answer.id === fieldId && answer.value)
  const isWhole = data.visitorFields.all().every((field) => !field.isRequired || isAnswered(field.id))
  const preregistrationStatus = isWhole ? Complete : Partial
  data.visitors.change(id, { customFields, preregistrationStatus })
  visitsIn(data)
    .filter(({ endAt }) => Date.parse(endAt) > Date.now())
    .flatMap(({ guests }) => guests)
    .filter((guest) => guest.visitorId === id && progressOf(guest.id, data).preregistrationStatus)
    .forEach((guest) => noteProgress(guest.id, { preregistrationStatus }, data))
}
