/*
 * Edits the address of a news feed and, if it needs one, a login, in a draft apart from the card's
 * value. Each edit tells the card to wait; validate asks checkFeed, and take hands the draft over
 * and ends the waiting. After a failed check the card goes on waiting, until another check
 * succeeds, the address is emptied and checked, or somebody chooses to use the feed all the same.
 */
import { useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Checkbox } from '~/kit/fields/checkbox'
import { FieldError } from '~/kit/fields/field-frame'
import { Input } from '~/kit/fields/input'
import { latest } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import type { CardInputProps } from '../card-input'
import { textsOf } from '../card-texts'
import { checkFeed, needsLogin, readFeed, readLogin, writeLogin } from './feed'
import { CheckedSource, SecretsHint, SourceForm } from './checked-source'
import * as styles from './sources.css'

/** The address of a news feed. The card gets it once somebody has seen that it works, or doesn't mind. */
export function ClmCardRss({ schema, inputValue, onChange, onProcessing, ...field }: CardInputProps) {
  const stored = readFeed(inputValue)
  // Undefined without a stored login or when it has no colon, and then the checkbox starts
  // unticked.
  const login = readLogin(stored.authentication)
  // Unticking the checkbox leaves name and password in the draft, so ticking it again brings them
  // back. They are saved only while it is ticked.
  const [draft, setDraft] = useState({
    url: stored.url,
    useCredentials: login !== undefined,
    username: login?.username ?? '',
    password: login?.password ?? '',
  })
  const [state, setState] = useState<'valid' | 'open' | 'typed' | 'validating'>(stored.url ? 'valid' : 'open')
  const [isChecked, setIsChecked] = useState(false)
  const [error, setError] = useState<string>()
  // Made once for all renders, so that edit can cancel a check that an earlier render began.
  const [check] = useState(() => latest(checkFeed))
  const fields = useRef<HTMLDivElement>(null)
  const { url, useCredentials, username, password } = draft

  const edit = (changes: Partial<typeof draft>) => {
    check.cancel()
    setDraft({ ...draft, ...changes })
    setError(undefined)
    setState('typed')
    onProcessing(true)
  }
  const take = () => {
    // An empty address clears the card's value altogether. A login is written as one text, name
    // first: "ann" and "a:b" give "ann:a:b" before encoding, which readLogin splits at the first
    // colon.
    onChange(url ? { url, authentication: useCredentials ? writeLogin({ username, password }) : null } : null)
    setError(undefined)
    // Without an address there is nothing to show as checked, so the fields stay.
    setState(url ? 'valid' : 'open')
    // Read before the fields go. Only if the focus was in them does it move on to the button that
    // replaces them.
    setIsChecked(fields.current?.contains(document.activeElement) ?? false)
    onProcessing(false)
  }
  const validate = async () => {
    // Emptying the field is a valid choice and needs no request.
    if (!url) return take()
    setState('validating')
    const isLoginMissing = useCredentials && (!username || !password)
    const authentication = useCredentials ? writeLogin({ username, password }) : null
    // Half a login is answered here without asking the server. A problem comes back as text to
    // show, and undefined means that the feed works.
    const problem = isLoginMissing ? needsLogin() : await check({ url, authentication })
    if (!problem) return take()
    setError(problem)
    // Leaving the fields again doesn't repeat the failed check. The next edit makes them "typed"
    // once more.
    setState('open')
    return undefined
  }

  if (state === 'valid')
    return <CheckedSource {...textsOf(field)} name={url} isNew={isChecked} onChange={() => setState('open')} />
  return (
    <SourceForm ref={fields} isUnchecked={state === 'typed'} onCheck={() => void validate()}>
      <Input
        {...textsOf(field)}
        // The card hasn't got it yet, but it is there.
        error={url ? undefined : field.error}
        // Who changes a feed that works begins here.
        autoFocus={stored.url !== ''}
        type="url"
        inputMode="url"
        placeholder={schema.placeholder ?? 'https://'}
        value={url}
        onChange={(event) => edit({ url: event.target.value.trim() })}
      />
      <Checkbox
        label={t('LIBRARY.CARDS.FEED_LOGIN', 'People need a login to read it')}
        checked={useCredentials}
        onChange={() => edit({ useCredentials: !useCredentials })}
      />
      {useCredentials && (
        <>
          <Input
            label={t('COMMON.LABELS.USERNAME', 'User name')}
            autoComplete="off"
            value={username}
            onChange={(event) => edit({ username: event.target.value })}
          />
          <Input
            label={t('COMMON.LABELS.PASSWORD', 'Password')}
            type="password"
            autoComplete="new-password"
            value={password}
            onChange={(event) => edit({ password: event.target.value })}
          />
          <SecretsHint />
        </>
      )}
      {error && (
        <div role="alert" className={styles.problem}>
          <FieldError>{error}</FieldError>
        </div>
      )}
      <div className={styles.actions}>
        <Button category="secondary" size="small" loading={state === 'validating'} onClick={validate}>
          {t('LIBRARY.CARDS.CHECK_FEED', 'Check the feed')}
        </Button>
        {error && (
          <Button category="blind" size="small" onClick={take}>
            {t('LIBRARY.CARDS.USE_ANYWAY', 'Use it all the same')}
          </Button>
        )}
      </div>
    </SourceForm>
  )
}
