import { useEffect, useState } from 'react'
import { type WatchlistEntry, watchlistClient } from '~/data/visitors/watchlist-client'
import { Input } from '~/kit/fields/input'
import { FieldPair } from '~/kit/layout/page-parts'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import { findChangedFields } from '~/platform/changes'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { saveOnce } from '~/platform/requests/lost-answers'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { validateEmail } from '~/platform/texts/typed-texts'

/** Somebody who mustn't come in: one of these is enough to know them by. */
export default function VisitorsEditWatchlistEntry({
  resolve: { item },
  close,
  dismiss,
  guard,
}: DialogProps<'visitorsEditWatchlistEntry'>) {
  const [start] = useState(() => readEntry(item))
  const [entry, setEntry] = useState(start)
  const [create] = useState(createEntryOnce)
  const change = (changed: Partial<Entry>) => setEntry({ ...entry, ...changed })
  const isChanged = !isDeepEqual(start, entry)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const email = entry.email.trim()
  const isWrongEmail = email !== '' && !validateEmail(email)
  const isComplete = !isWrongEmail && Object.values(entry).some((text) => text.trim())
  const save = () => {
    const sent = trim(entry)
    return item ? watchlistClient.patchEntry({ id: item.id, ...findChangedFields(trim(start), sent) }) : create(sent)
  }
  return (
    <>
      <ModalHeader>
        {item ? t('VISITORS.WATCHLIST.EDIT', 'Person') : t('VISITORS.WATCHLIST.ADD', 'Add person')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <FieldPair>
          <Input
            label={t('COMMON.LABELS.FIRST_NAME', 'First name')}
            autoFocus={!item}
            value={entry.firstName}
            onChange={({ target }) => change({ firstName: target.value })}
          />
          <Input
            label={t('COMMON.LABELS.LAST_NAME', 'Last name')}
            value={entry.lastName}
            onChange={({ target }) => change({ lastName: target.value })}
          />
        </FieldPair>
        <Input
          type="email"
          label={t('COMMON.LABELS.EMAIL', 'Email')}
          value={entry.email}
          error={isWrongEmail && t('COMMON.ERRORS.NO_EMAIL', 'That isn’t a complete email address.')}
          onChange={({ target }) => change({ email: target.value })}
        />
        <Input
          type="tel"
          label={t('VISITORS.WATCHLIST.PHONE', 'Phone')}
          value={entry.phoneNumber}
          onChange={({ target }) => change({ phoneNumber: target.value })}
        />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && isComplete}
        save={save}
        onSaved={close}
        saveLabel={item ? undefined : t('COMMON.ACTIONS.ADD', 'Add')}
        failure={t('VISITORS.WATCHLIST.NOT_SAVED', 'It wasn’t saved. Please try again.')}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

type Entry = Required<Omit<WatchlistEntry, 'id'>>

const readEntry = ({ firstName = '', lastName = '', email = '', phoneNumber = '' }: Partial<WatchlistEntry> = {}) => ({
  firstName,
  lastName,
  email,
  phoneNumber,
})

const trim = ({ firstName, lastName, email, phoneNumber }: Entry): Entry => ({
  firstName: firstName.trim(),
  lastName: lastName.trim(),
  email: email.trim(),
  phoneNumber: phoneNumber.trim(),
})

/** Whoever is there with just the same words is the one whose answer got lost. */
const createEntryOnce = () =>
  saveOnce(watchlistClient.createEntry, async (sent) => {
    const wanted = readEntry(sent)
    const { items } = await watchlistClient.getEntries({
      keywords: Object.values(wanted).filter(Boolean).join(' '),
      limit: 20,
    })
    return items.find((one) => isDeepEqual(readEntry(one), wanted))
  })
