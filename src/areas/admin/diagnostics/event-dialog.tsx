import type { AnalyticsEventRecord } from '~/data/analytics/analytics-query'
import { hideSecret } from '~/data/transactions/hide-secret'
import { Fact, Facts } from '~/kit/layout/card'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { getAnalyticsEventColumns } from '~/parts/analytics/analytics-event-columns'
import type { DialogProps } from '~/platform/dialogs'
import { isEmpty } from '~/platform/guids'
import { isRecord } from '~/platform/records'
import { writeExactTime } from './transaction-columns'

/** Something that happened, with all that is known of it. */
export default function EventDialog({ resolve: { item } }: DialogProps<'analyticsModal'>) {
  return (
    <>
      <ModalHeader subtitle={writeExactTime(item.timestamp)}>{item.name}</ModalHeader>
      <ModalBody>
        <Facts>
          {findDetails(item).map(([name, value]) => (
            <Fact key={name} name={labelOf(name)}>
              {hideSecret(name, value)}
            </Fact>
          ))}
        </Facts>
      </ModalBody>
    </>
  )
}

/** Those that lists show too have their name from there. Of others only the server's name is known: "visitorType". */
const labelOf = (name: string) =>
  getAnalyticsEventColumns().find((column) => column.name === name)?.label ?? toWords(name)

function toWords(name: string): string {
  const words = name
    .replaceAll(/(?<=[a-z\d])(?=[A-Z])/g, ' ')
    .toLowerCase()
    .replace(/\bid\b/, 'ID')
  return words.charAt(0).toUpperCase() + words.slice(1)
}

/** What the title doesn't say yet. */
const findDetails = ({ metadata, ...event }: AnalyticsEventRecord): [string, string][] =>
  [...new Map([...Object.entries(event), ...pairsOf(metadata)])].flatMap(([name, value]) =>
    name === 'name' || name === 'timestamp' || isEmpty(value) ? [] : [[name, write(value)]],
  )

/** Clients tell details as a record or as a list. */
function pairsOf(details: unknown): [string, unknown][] {
  if (Array.isArray(details))
    return details.filter(isRecord).map(({ key, value }: Record<string, unknown>) => [String(key), value])
  return isRecord(details) ? Object.entries(details) : []
}

const write = (value: unknown): string =>
  typeof value === 'object'
    ? JSON.stringify(value, (name, part) => (typeof part === 'string' ? hideSecret(name, part) : part))
    : String(value)
