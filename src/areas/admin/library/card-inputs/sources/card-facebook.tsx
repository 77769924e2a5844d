/*
 * Lets somebody choose a Facebook page or sign in for their own posts, and hands the result to the
 * card only after Facebook has answered. Edits stay in a local draft; validate runs the lookup for
 * the chosen kind, and take merges what it found into the stored value. The state decides between
 * the fields and the short view of a checked source. Alongside, onProcessing tells the card
 * whether it has to wait for a check.
 */
import { useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { FieldError } from '~/kit/fields/field-frame'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { isRecord } from '~/platform/records'
import { latest } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { asText, type CardInputProps } from '../card-input'
import { textsOf } from '../card-texts'
import { CheckedSource, SecretsHint, SourceForm } from './checked-source'
import { findFacebookPage, type FacebookSourceValue, readPageName, signInToFacebook } from './facebook'
import * as styles from './sources.css'

type Found = Pick<FacebookSourceValue, 'account' | 'longlivedtoken'>

/** A page at Facebook, or the posts of whoever signs in here. */
export function ClmCardFacebook({ inputValue, onChange, onProcessing, ...field }: CardInputProps) {
  const stored = isRecord(inputValue) ? inputValue : {}
  // Filled from the stored value on the first render only. Later changes of inputValue don't reach
  // the draft.
  const [draft, setDraft] = useState({
    type: asText(stored.type) || 'page',
    account: asText(stored.account),
    apitoken: asText(stored.apitoken),
    appid: asText(stored.appid),
    // Older cards kept it.
    secret: asText(stored.secretkey),
  })
  const [longLivedToken, setLongLivedToken] = useState(asText(stored.longlivedtoken) || null)
  // A stored account counts as valid without asking again. "open" shows the fields with nothing
  // waiting for a check, "typed" means there are edits since the last one, and "validating" lasts
  // while a request runs.
  const [state, setState] = useState<'valid' | 'open' | 'typed' | 'validating'>(draft.account ? 'valid' : 'open')
  const [isChecked, setIsChecked] = useState(false)
  /** Somebody has just opened the fields, by a button that is gone. */
  const [isReopened, setIsReopened] = useState(false)
  const [error, setError] = useState<string>()
  // Kept in state so that all renders share one instance; otherwise edit could not cancel a check
  // begun in an earlier render. It takes a function, so that looking up a page and signing in
  // replace each other.
  const [find] = useState(() => latest((findSource: () => Promise<Found>) => findSource()))
  const fields = useRef<HTMLDivElement>(null)
  // Any other stored type is shown as a profile.
  const isPage = draft.type === 'page'

  const edit = (changes: Partial<typeof draft>) => {
    // An answer to the old draft must not be taken for the new one.
    find.cancel()
    const next = { ...draft, ...changes }
    setDraft(next)
    setError(undefined)
    setState('typed')
    setIsReopened(false)
    // The card waits only for what is looked at by itself.
    onProcessing(next.type === 'page' && next.account !== '')
  }
  const take = (found: Found) => {
    // Drops the secret that an older card may still hold, and keeps fields this form doesn't know.
    const { secretkey: _secret, ...others } = stored
    const { type, apitoken, appid } = draft
    // What was found comes last, so the account name replaces whatever was typed.
    onChange({ ...others, type, apitoken, appid, ...found } satisfies FacebookSourceValue)
    setDraft({ ...draft, account: found.account })
    setLongLivedToken(found.longlivedtoken ?? null)
    setState('valid')
    // Has to be read while the fields are still in the document. If the focus is in them, it would
    // be lost when they go, so the button that follows takes it. Somebody who is already elsewhere
    // keeps their place.
    setIsChecked(fields.current?.contains(document.activeElement) ?? false)
    onProcessing(false)
  }
  const reopen = () => {
    // Not "typed", so leaving the fields without an edit starts no check.
    setState('open')
    setIsReopened(true)
  }
  // Errors thrown here end up in validate, which shows their message below the fields.
  const findPage = async () => {
    if (!draft.account) throw new Error(t('LIBRARY.CARDS.ENTER_ACCOUNT', 'Enter account name'))
    const account = readPageName(draft.account)
    if (!account) throw new Error(t('LIBRARY.CARDS.NO_PAGE', 'Invalid Facebook page'))
    // The answer itself isn't used; that it doesn't reject is enough.
    await findFacebookPage(account, draft.apitoken)
    return { account, longlivedtoken: longLivedToken }
  }
  const findProfile = async () => {
    const { account, token } = await signInToFacebook(draft.appid, draft.secret)
    return { account, longlivedtoken: token }
  }
  const validate = async () => {
    setError(undefined)
    // Leaving the fields now doesn't start a second check, as only "typed" does that.
    setState('validating')
    try {
      take(await find(isPage ? findPage : findProfile))
    } catch (failure) {
      setError(failure instanceof Error ? failure.message : undefined)
      setState('open')
      // The rest of the card can be saved all the same.
      onProcessing(false)
    }
  }

  if (state === 'valid') {
    return <CheckedSource {...textsOf(field)} name={draft.account} isNew={isChecked} onChange={reopen} />
  }
  return (
    // Signing in opens a window, which nobody expects who only goes on.
    <SourceForm ref={fields} isUnchecked={state === 'typed' && isPage} onCheck={() => void validate()}>
      <RadioGroup
        {...textsOf(field)}
        options={[
          { value: 'page', label: t('LIBRARY.CARDS.FACEBOOK_PAGE', 'A Facebook page') },
          { value: 'profile', label: t('LIBRARY.CARDS.FACEBOOK_PROFILE', 'My own posts') },
        ]}
        value={isPage ? 'page' : 'profile'}
        onChange={(type) => edit({ type })}
      />
      {isPage ? (
        <>
          <Input
            autoFocus={isReopened}
            label={t('LIBRARY.CARDS.PAGE_NAME', 'Name or address of the page')}
            value={draft.account}
            onChange={(event) => edit({ account: event.target.value.trim() })}
          />
          <Input
            label={t('LIBRARY.CARDS.API_TOKEN', 'Access token')}
            autoComplete="off"
            value={draft.apitoken}
            onChange={(event) => edit({ apitoken: event.target.value.trim() })}
          />
        </>
      ) : (
        <>
          <Input
            autoFocus={isReopened}
            label={t('LIBRARY.CARDS.APP_ID', 'App ID')}
            autoComplete="off"
            value={draft.appid}
            onChange={(event) => edit({ appid: event.target.value.trim() })}
          />
          <Input
            label={t('LIBRARY.CARDS.APP_SECRET', 'App secret')}
            hint={t('LIBRARY.CARDS.APP_SECRET_HINT', 'Only for signing in. The card doesn’t keep it.')}
            type="password"
            autoComplete="new-password"
            value={draft.secret}
            onChange={(event) => edit({ secret: event.target.value.trim() })}
          />
        </>
      )}
      <SecretsHint />
      {error && (
        <div role="alert" className={styles.problem}>
          <FieldError>{error}</FieldError>
        </div>
      )}
      <div className={styles.actions}>
        <Button category="secondary" size="small" loading={state === 'validating'} onClick={validate}>
          {isPage ? t('LIBRARY.CARDS.CHECK_PAGE', 'Check the page') : t('LIBRARY.CARDS.SIGN_IN', 'Sign in to Facebook')}
        </Button>
      </div>
    </SourceForm>
  )
}
