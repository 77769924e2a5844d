import { MapPin, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { CustomAttributeDefinition } from '~/data/users/user-attribute'
import { userAttributesService } from '~/data/users/user-attributes-service'
import type { RoleItem } from '~/data/users/user-roles'
import { SpreadsheetDrop } from '~/kit/fields/spreadsheet-drop'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { stack, wideStack } from '~/kit/styles/arranging.css'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { ImportedTable } from '~/parts/records/imported-table'
import { LoadFailure } from '~/parts/screens/load-failure'
import { change } from '~/platform/records'
import { arrayToLabel, listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { getColumns, importInvites, type Invite, type Invites, type RefusedInvite } from './imported-invites'
import type { SignInWays } from './sign-in-ways'

interface Props {
  invites: Invites
  ways: SignInWays
  /** What people get for whom nobody has chosen anything else. */
  place: ChosenNetwork
  role: string
  roles: readonly RoleItem[]
}

/** People from a spreadsheet, who may each have another place and role. */
export const ImportSection = observer(function ImportSection({ invites, ways, place, role, roles }: Props) {
  const { result: attributes, hasFailed, reload } = useLoaded(readAttributes)
  const [outcome, setOutcome] = useState<Outcome>({ refused: [], unknownColumns: [] })
  if (hasFailed) {
    return (
      <LoadFailure
        text={t('USERS.IMPORT.NO_ATTRIBUTES', 'What a spreadsheet may hold couldn’t be read.')}
        onTryAgain={reload}
      />
    )
  }
  if (!attributes) return <Skeleton height={96} />

  const read = async (rows: Record<string, unknown>[], unknownColumns: string[]) =>
    setOutcome({
      refused: await importInvites(invites, rows, attributes, ways),
      unknownColumns: unknownColumns.filter((heading) => !isName(heading)),
    })
  const nameOfRole = (value: string) => roles.find((item) => item.value === value)?.label ?? ''
  const { rows, faultyRows } = invites.list
  return (
    <div className={wideStack}>
      <SpreadsheetDrop
        label={t('USERS.IMPORT.FILE', 'People from a spreadsheet')}
        hint={t('USERS.IMPORT.COLUMNS', 'It can have these columns: {{columns}}', {
          columns: listFacts(
            getColumns(attributes)
              // Where people sign in by their address only, a username keeps them out.
              .filter(({ key }) => key !== 'username' || ways.isCustomLoginConfigured)
              .map(({ label }) => label),
          ),
        })}
        columns={getColumns(attributes)}
        onRead={(rows, unknownColumns) => void read(rows, unknownColumns)}
      />
      <div role="status" className={stack}>
        <ImportOutcome {...outcome} />
        {rows.length > 0 && <p>{describeRows(rows.length, faultyRows.length)}</p>}
      </div>
      {rows.length > 0 && (
        <ImportedTable
          aria-label={t('USERS.IMPORT.FILE', 'People from a spreadsheet')}
          rows={invites}
          describe={({ details }) =>
            listFacts([
              details.jobTitle,
              details.department,
              ...details.customAttributes.map(({ values }) => arrayToLabel(values)),
              (details.location ?? place).name,
              nameOfRole(details.role ?? role),
            ])
          }
          menuFor={({ details }) => getMenu(roles, details.role ?? role)}
          onAction={(invite, action) => void act(invites, invite, action, place)}
        />
      )}
    </div>
  )
})

interface Outcome {
  refused: readonly RefusedInvite[]
  unknownColumns: readonly string[]
}

/** With more, the whole file is of another kind. */
const mostNamed = 100

/** Who of a file can't be invited, and what of it isn't kept. */
function ImportOutcome({ refused, unknownColumns }: Outcome) {
  return (
    <>
      {unknownColumns.length > 0 && (
        <p>
          {t('USERS.IMPORT.UNKNOWN', 'Nobody’s profile has {{columns}}, so that was left out.', {
            columns: arrayToLabel(unknownColumns.map((column) => `“${column}”`)),
          })}
        </p>
      )}
      {refused.length > 0 && (
        <>
          <b>
            {t('USERS.IMPORT.REFUSED', '{{count | one: # person | other: # people}} can’t be invited like this:', {
              count: refused.length,
            })}
          </b>
          <ul className={stack}>
            {refused.slice(0, mostNamed).map(({ name, reason }, index) => (
              <li key={index}>
                <b>
                  <bdi>{name}</bdi>
                </b>
                : {reason}
              </li>
            ))}
            {refused.length > mostNamed && (
              <li>{t('USERS.IMPORT.MORE_REFUSED', 'And {{count}} more.', { count: refused.length - mostNamed })}</li>
            )}
          </ul>
        </>
      )}
    </>
  )
}

/** An exported list of people begins with their names. Whoever is invited says their own. */
const isName = (heading: string) => /^(first|last) ?name$/i.test(heading.trim())

const readAttributes = (): PromiseLike<CustomAttributeDefinition[]> =>
  userAttributesService
    .getCustomAttributes()
    .map(({ customAttributes }) => customAttributes.filter((attribute) => attribute !== null))

const describeRows = (count: number, faulty: number) =>
  faulty === 0
    ? t('USERS.IMPORT.READY', '{{count | one: # person is | other: # people are}} ready to be invited.', { count })
    : t('USERS.IMPORT.FAULTY', '{{faulty}} of {{count}} people need a correction.', { faulty, count })

const getMenu = (roles: readonly RoleItem[], chosen: string): MenuGroup[] => [
  { items: [{ value: 'network', label: t('USERS.ACTIONS.MOVE', 'Home location'), icon: MapPin }] },
  {
    header: t('USERS.LABELS.ROLE', 'Role'),
    showHeader: true,
    insertDivider: true,
    items: roles.map(({ value, label }) => ({ value, label, isSelected: value === chosen })),
  },
  {
    insertDivider: true,
    items: [{ value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: Trash2, isNegative: true }],
  },
]

async function act(invites: Invites, invite: Invite, action: string, place: ChosenNetwork): Promise<void> {
  const { details } = invite
  if (action === 'remove') return invites.remove(invite)
  if (action !== 'network') return void change(invite, { details: { ...details, role: action } })
  const network: ChosenNetwork = { ...(details.location ?? place) }
  const isChosen = await modalHelper.openNetworkPicker({ network, options: { networkAdminOnly: true } }).then(
    () => true,
    () => false,
  )
  if (isChosen) change(invite, { details: { ...invite.details, location: network } })
}
