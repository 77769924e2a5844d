/*
 * Draws the address form on top of the login store and keeps no state of its own. Typing writes
 * `privateCloudUrl` into the store, which gives back the value and the hint to show. Submitting
 * calls `addOrganisation`, while the extra button, there only with a `publicCloudUrl`, goes to the
 * public cloud instead. Both ways in share `isLoading`, and `choice` tells which of them was
 * taken.
 */
import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { Card } from '~/kit/layout/card'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import * as styles from './organisation-form.css'
import type { MobileLoginStore } from './mobile-login-store'

interface Props {
  store: MobileLoginStore
  /** Missing while there is nobody to go back to. */
  onCancel?: (() => void) | undefined
}

/** Leads to the sign-in page of an organisation, which people know by its address or just by a name. */
export const OrganisationForm = observer(function OrganisationForm({ store, onCancel }: Props) {
  // Reading these inside `observer` makes the form follow the store. `choice` has to be compared
  // as well: while it is 'publicCloud', a running login spins only the lower button, and an error
  // stays away from the address field.
  const { privateCloudUrl, privateCloudDisplayUrl, publicCloudUrl, isLoading, choice, error } = store
  return (
    <Card>
      <form
        id="ov-custom-domain-container"
        className={styles.form}
        onSubmit={(event) => {
          // Without this the browser would send the form itself and load the page anew.
          event.preventDefault()
          // `required` stops the browser from submitting an empty field, so this runs with at
          // least one character typed.
          store.addOrganisation()
        }}
      >
        <Input
          label={t('LOGIN.ADDRESS', 'Your organization’s address')}
          hint={privateCloudDisplayUrl}
          error={choice === 'organisation' && error?.message}
          value={privateCloudUrl}
          onChange={({ target }) => change(store, { privateCloudUrl: target.value })}
          placeholder={t('LOGIN.ADDRESS_EXAMPLE', 'yourcompany')}
          autoFocus={onCancel !== undefined}
          autoCapitalize="none"
          autoCorrect="off"
          autoComplete="url"
          spellCheck={false}
          inputMode="url"
          enterKeyHint="go"
          required
        />
        <div className={styles.buttons}>
          {onCancel && (
            <Button category="blind" onClick={onCancel}>
              {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
            </Button>
          )}
          <Button type="submit" loading={isLoading && choice === 'organisation'}>
            {t('COMMON.ACTIONS.CONTINUE', 'Continue')}
          </Button>
        </div>
        {publicCloudUrl && (
          <Button
            category="secondary"
            loading={isLoading && choice === 'publicCloud'}
            onClick={store.loginToPublicCloud}
          >
            {t('LOGIN.PUBLIC_CLOUD', 'Go on without an address')}
          </Button>
        )}
      </form>
    </Card>
  )
})
