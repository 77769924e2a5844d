/*
 * Edits how an account uses single sign-on: whether at all, for whom, and with which provider. One
 * draft holds it all. The form and the provider's fields change its model, while its saved state
 * tells what already applies. Values for the provider's side come from the loaded configuration
 * and can only be copied. The metadata is fetched on demand and shown in a dialog.
 */
import { Copy, FileCode } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { SsoConfiguration } from '~/data/accounts/account'
import { accountService } from '~/data/accounts/account-service'
import { Button } from '~/kit/buttons/button'
import { Input, InputActionButton } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { TextArea } from '~/kit/fields/text-area'
import { PageSection } from '~/kit/layout/page-parts'
import { BannerAlert } from '~/kit/media/banner-alert'
import type { Draft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { copyText } from '~/platform/browser/copy-link'
import { modalService } from '~/platform/dialogs'
import { LoginConfigurationEnums } from '~/platform/enums/login-configuration-enums'
import { change } from '~/platform/records'
import { isValidHttpUrl } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { ProviderFile } from './provider-file'
import { canSignIn, createSsoDraft, type SsoSettings } from './sso-settings'

/**
 * Taken out once, as both the options and the warning compare with them.
 */
const { Optional, Required } = LoginConfigurationEnums.Sso

/** Whether people sign in here, or through the organisation's own identity provider. */
export default function UmUserAccountAuthentication() {
  return (
    <LoadedForm read={accountService.getSsoConfiguration}>
      {(configuration) => <SsoForm configuration={configuration} />}
    </LoadedForm>
  )
}

const SsoForm = observer(function SsoForm({ configuration }: { configuration: SsoConfiguration }) {
  // Made from the first configuration and kept, so later renders don't undo what was edited.
  const [draft] = useState(() => createSsoDraft(configuration))
  // The model is what the form shows now, and saved is what was last stored. Comparing the two
  // limits the warning to accounts about to make single sign-on required: one that already saved
  // it so isn't warned, but one that goes from optional to required is.
  const { model, saved } = draft
  // The provider's fields are drawn only while single sign-on is chosen. Their values live in the
  // model and not in the fields, so switching to the platform and back doesn't lose them.
  return (
    <>
      <PageSection title={t('USERS.SSO.TITLE', 'Where people sign in')}>
        <RadioGroup
          aria-label={t('USERS.SSO.TITLE', 'Where people sign in')}
          options={[
            { value: 'platform', label: t('USERS.SSO.HERE', 'On this platform’s own sign-in page') },
            { value: 'sso', label: t('USERS.SSO.PROVIDER', 'At your identity provider, by single sign-on (SAML)') },
          ]}
          value={model.isSso ? 'sso' : 'platform'}
          onChange={(method) => change(model, { isSso: method === 'sso' })}
        />
        {model.isSso && (
          <RadioGroup
            label={t('USERS.SSO.MODE', 'Who uses it')}
            options={[
              {
                value: Required,
                label: t('USERS.SSO.REQUIRED', 'Everybody'),
                hint: t('USERS.SSO.REQUIRED_HINT', 'There is no other way in, for you neither.'),
              },
              {
                value: Optional,
                label: t('USERS.SSO.OPTIONAL', 'Whoever likes to'),
                hint: t('USERS.SSO.OPTIONAL_HINT', 'The platform’s own sign-in stays beside it.'),
              },
            ]}
            value={model.mode}
            onChange={(mode) => change(model, { mode })}
          />
        )}
        {model.isSso && model.mode === Required && !(saved.isSso && saved.mode === Required) && (
          <BannerAlert
            type="warning"
            message={t(
              'USERS.SSO.TRY_FIRST',
              'If the address or the certificate is wrong, nobody gets in. Begin with “Whoever likes to”, and try it yourself.',
            )}
          />
        )}
      </PageSection>
      {model.isSso && (
        <>
          <ProviderFields draft={draft} />
          <ServiceValues configuration={configuration} isSetUp={saved.isSso} />
        </>
      )}
      <DraftSaveBar
        draft={draft}
        isDisabled={!canSignIn(model)}
        note={
          canSignIn(model) ? undefined : t('USERS.SSO.INCOMPLETE', 'Single sign-on needs an address and a certificate.')
        }
      />
    </>
  )
})

/**
 * An observer of its own, because the one around the form doesn't cover what its children read. It
 * is handed the draft and reads the model itself, so it has to follow the changes itself.
 */
const ProviderFields = observer(function ProviderFields({ draft: { model } }: { draft: Draft<SsoSettings> }) {
  // The current binding is added so that the list can always show it, even if it is neither of the
  // usual two. The set drops it when it is: "HTTP-POST" leaves two options, an unusual one makes
  // three.
  const bindings = [...new Set(['HTTP-Redirect', 'HTTP-POST', model.bindingType])]
  // A file that was read replaces the address and the certificate together, and one that it lacks
  // becomes empty, so values of two providers don't mix. Only the binding keeps its current value
  // when the file has none. An empty address shows no error of its own: just one that was typed
  // and isn't a whole web address does.
  return (
    <PageSection title={t('USERS.SSO.YOUR_PROVIDER', 'Your identity provider')}>
      <ProviderFile
        onRead={({ url = '', signingCertificate: certificate = '', bindingType = model.bindingType }) =>
          change(model, { url, certificate, bindingType })
        }
      />
      <Input
        type="url"
        label={t('USERS.SSO.URL', 'Single sign-on address')}
        labelRequired
        placeholder="https://"
        value={model.url}
        error={
          model.url && !isValidHttpUrl(model.url)
            ? t('USERS.SSO.WRONG_URL', 'This isn’t a whole web address. It begins with https://')
            : undefined
        }
        onChange={({ target }) => change(model, { url: target.value.trim() })}
      />
      <Select
        label={t('USERS.SSO.BINDING', 'Binding')}
        options={bindings.map((value) => ({ value, label: value }))}
        value={model.bindingType}
        onChange={(bindingType) => change(model, { bindingType })}
      />
      <TextArea
        label={t('USERS.SSO.CERTIFICATE', 'Signing certificate')}
        labelRequired
        dir="ltr"
        spellCheck={false}
        value={model.certificate}
        onChange={({ target }) => change(model, { certificate: target.value })}
      />
    </PageSection>
  )
})

/** To be copied into the provider's own settings. */
function ServiceValues({ configuration, isSetUp }: { configuration: SsoConfiguration; isSetUp: boolean }) {
  // Each value falls back to an empty text, also when the configuration has no metadata at all.
  // The rows are still drawn then, with nothing in them.
  const { accountId = '', assertionUrl = '', loginUrl = '' } = configuration.serviceProviderMetadata ?? {}
  // The labels serve as keys and name the copy buttons too, so they have to differ from each
  // other.
  const values = [
    { label: t('USERS.SSO.ACCOUNT_ID', 'Account id'), value: accountId },
    { label: t('USERS.SSO.ASSERTION_URL', 'Assertion address'), value: assertionUrl },
    { label: t('USERS.SSO.LOGIN_URL', 'Sign-in address'), value: loginUrl },
  ]
  // The button for the metadata depends on the saved state, not on the edited one: choosing single
  // sign-on shows these values at once, but the button comes only after saving.
  return (
    <PageSection
      title={t('USERS.SSO.FOR_PROVIDER', 'What your provider needs to know')}
      action={
        isSetUp && (
          <Button category="blind" size="small" icon={FileCode} onClick={() => void openViewMetadataModal()}>
            {t('USERS.SSO.VIEW_METADATA', 'View metadata')}
          </Button>
        )
      }
    >
      {values.map(({ label, value }) => (
        <Input key={label} label={label} value={value} readOnly dir="ltr" placeholder="">
          <InputActionButton
            icon={Copy}
            aria-label={t('USERS.SSO.COPY', 'Copy: {{name}}', { name: label })}
            onClick={() => void copyText(value)}
          />
        </Input>
      ))}
    </PageSection>
  )
}

/**
 * The click handler doesn't wait for this, so a failed request is caught here and told to the
 * user.
 */
async function openViewMetadataModal(): Promise<void> {
  try {
    // Fetched before the dialog opens. If it fails, there is a message instead of an empty dialog.
    const spMetadata = await accountService.viewMetadata()
    // The dialog gets the raw text, and formats it itself.
    modalService.open({ component: 'umAccountAuthenticationSpMetadata', size: 'md', resolve: { spMetadata } })
  } catch {
    notificationHelper.showError(t('USERS.SSO.NO_METADATA', 'Failed to retrieve metadata.'))
  }
}
