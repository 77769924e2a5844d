import { Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type MouseEvent, useCallback, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { Button } from '~/kit/buttons/button'
import { Icon } from '~/kit/icons/icon'
import { ListItem } from '~/kit/lists/items/list-item'
import { useVisibleRows } from '~/kit/lists/rows/use-visible-rows'
import { Avatar } from '~/kit/media/avatar'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { grow, row, stack, wideStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import { AddAnother } from './add-another'
import { InviteBanners } from './invite-banners'
import type { InviteForm } from './invite-form'
import * as styles from './invite.css'
import type { InviteeList } from './invitee-list'
import { describeTrouble, emailOf, type Invitee, isBlank, nameOfInvitee } from './invitee'
import { describeCapacity } from './obstacles'
import { VisitorsInviteAttendeeDetails } from './visitors-invite-attendee-details'

interface Props {
  invite: InviteForm
  list: InviteeList
}

/** Gathers several visitors, before the rest of the invitation goes on. */
export const AttendeeStep = observer(function AttendeeStep({ invite, list }: Props) {
  const { form } = invite
  const { state } = list
  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.VISITORS.LABELS.WHO_COMES', 'Who’s coming?')}</ModalHeader>
      <InviteBanners invite={invite} list={list} />
      <ModalBody isTall className={wideStack}>
        <People invite={invite} list={list} />
        <AddAnother list={list} />
        <p role="status">{!form.isValidCapacity && describeCapacity(form.capacity)}</p>
      </ModalBody>
      <ModalFooter growButtons>
        <Button category="blind" onClick={list.back}>
          {t('COMMON.ACTIONS.BACK', 'Back')}
        </Button>
        <Button disabled={state.disableNext} onClick={list.onNextClick}>
          {t('COMMON.ACTIONS.NEXT_STEP', 'Next')}
        </Button>
      </ModalFooter>
    </>
  )
})

/** Only those in sight are drawn: a spreadsheet may hold 500. */
const People = observer(function People({ invite, list }: Props) {
  const { attendees } = invite.form
  const { editedKey, timesOpened, keys } = list.state
  const container = useRef<HTMLUListElement>(null)
  const editedIndex = attendees.findIndex(({ key }) => key === editedKey)
  const { rows, margin } = useVisibleRows({
    container,
    count: attendees.length,
    keptIndex: editedIndex,
    usualSize: 72,
    getItemKey: useCallback((index) => keys[index] ?? index, [keys]),
  })

  const { scrollElement } = rows
  const showForm = useEffectEvent(() => {
    if (editedIndex < 0) return
    rows.scrollToIndex(editedIndex, { align: 'center' })
    focusRow(container.current?.querySelector(`[data-index="${editedIndex}"]`))
  })
  useLayoutEffect(() => showForm(), [editedKey, timesOpened, scrollElement])

  return (
    <ul ref={container} className={styles.people} style={{ height: rows.getTotalSize() }}>
      {rows.getVirtualItems().map(({ key, index, start }) => {
        const invitee = attendees[index]
        return (
          invitee && (
            <li
              key={key}
              ref={rows.measureElement}
              data-index={index}
              className={styles.person}
              style={{ top: start - margin }}
            >
              <Person invite={invite} list={list} invitee={invitee} isOpen={index === editedIndex} />
            </li>
          )
        )
      })}
    </ul>
  )
})

interface PersonProps extends Props {
  invitee: Invitee
  isOpen: boolean
}

/** Their face, with their address or what is missing. Only the one that people work on is a form. */
const Person = observer(function Person({ invite, list, invitee, isOpen }: PersonProps) {
  const { key, thumbnail, isWatchlistMatch } = invitee
  const name = nameOfInvitee(invitee) || t('EMPLOYEEAPP.VISITORS.LABELS.NEW_VISITOR', 'New visitor')
  const trouble = describeTrouble(invitee, invite.form.faults)
  const removeLabel = isBlank(invitee)
    ? t('COMMON.ACTIONS.REMOVE', 'Remove')
    : t('EMPLOYEEAPP.VISITORS.ACTIONS.REMOVE_VISITOR', 'Remove {{name}}', { name })
  const remove = ({ currentTarget }: MouseEvent<HTMLElement>) => {
    focusNeighbour(currentTarget)
    list.remove(key)
  }
  if (isOpen) {
    return (
      <div className={stack}>
        <VisitorsInviteAttendeeDetails invite={invite} list={list} invitee={invitee} />
        {isWatchlistMatch && <p className={styles.problem}>{trouble}</p>}
        <span>
          <Button category="blind" size="small" icon={Trash2} onClick={remove}>
            {removeLabel}
          </Button>
        </span>
      </div>
    )
  }
  return (
    <div className={row}>
      <ListItem
        className={grow}
        title={name}
        subtitle={trouble ? <span className={styles.problem}>{trouble}</span> : emailOf(invitee)}
        onClick={() => list.edit(key)}
      >
        <Avatar url={thumbnail} text={name} isDecorative />
      </ListItem>
      {/* Lighter than the kit's, which costs frames in a list of hundreds. */}
      <button type="button" className={styles.remove} aria-label={removeLabel} onClick={remove}>
        <Icon path={Trash2} />
      </button>
    </div>
  )
})

/** The keyboard goes on from there once somebody is removed. */
function focusNeighbour(button: HTMLElement): void {
  const row = button.closest('li')
  focusRow(row?.nextElementSibling ?? row?.previousElementSibling)
}

/** On a phone the first field of a form is a button that opens the list. */
function focusRow(row: Element | null | undefined): void {
  const field = row?.querySelector<HTMLElement>('input, [aria-haspopup]') ?? row?.querySelector('button')
  field?.focus({ preventScroll: true })
}
