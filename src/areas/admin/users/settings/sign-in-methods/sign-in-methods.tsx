/*
 * Lets an account choose up to two ways to sign in and the prompt for each, with a live preview.
 * The loaded configuration becomes a draft, and the fields and the preview both read its model, so
 * an edit shows in the preview before it is saved. Saving reads the configuration again, repeats
 * the edit on it and sends the result. Accounts that may not change anything see the same form
 * locked, with the reason above it.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { CurrentLoginConfiguration, LoginConfiguration } from '~/data/users/login-configuration'
import { userIdentityService } from '~/data/users/user-identity-service'
import { Button } from '~/kit/buttons/button'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { Input } from '~/kit/fields/input'
import { PageSection } from '~/kit/layout/page-parts'
import { BannerAlert } from '~/kit/media/banner-alert'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { byField, type Change, repeatChange } from '~/platform/changes'
import { LoginConfigurationEnums } from '~/platform/enums/login-configuration-enums'
import { change } from '~/platform/records'
import { configurationService } from '~/platform/requests/configuration-service'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { LoginPreview } from './login-preview/login-preview'
import {
  getDefaultPrompt,
  listMethods,
  maxMethods,
  readChoice,
  type SignInChoice,
  toLoginOptions,
  toValueType,
} from './sign-in-choice'

/** By what people say who they are when they sign in. */
export default function UmUserSignInSettings() {
  return (
    <LoadedForm
      read={userIdentityService.getLoginConfiguration}
      failure={t('USERS.SIGN_IN.FAILED', 'Error getting the login configuration.')}
    >
      {(configuration) =>
        configuration ? (
          <SignInForm configuration={configuration} />
        ) : (
          <BannerAlert message={t('USERS.SIGN_IN.NONE', 'This account has no sign-in methods to choose from.')} />
        )
      }
    </LoadedForm>
  )
}

/**
 * Has to be an observer, as it draws from the draft's model, which changes outside of React's
 * state.
 */
const SignInForm = observer(function SignInForm({ configuration }: { configuration: LoginConfiguration }) {
  const { availableOptions, currentConfigurations } = configuration
  // Without a clear yes from the server the form is locked: the checkboxes are disabled and the
  // prompts aren't shown. The preview stays, as long as there is a method.
  const { isEnabled = false, subdomain } = currentConfigurations
  // Counted before readChoice cuts the list to two. With one required method and two others in use
  // there are three, so the hint says from the start that no more fit.
  const [isFull, setIsFull] = useState(
    () => listMethods(availableOptions, currentConfigurations.loginOptions).length > maxMethods,
  )
  // Made once per mount, so a new render doesn't throw away what was edited.
  const [draft] = useState(() => createSignInDraft(configuration))
  const { methods, prompts } = draft.model

  const choose = (ticked: readonly string[]) => {
    // The order matters, as the prompts and the preview follow it. Methods that stay keep their
    // places, and new ones go to the end: with phone chosen, ticking email gives phone, then
    // email, even if the group reports them the other way round.
    const kept = methods.filter((method) => ticked.includes(method))
    const next = [...kept, ...ticked.filter((method) => !methods.includes(method))]
    // Set for a refused choice too, as the hint is the only thing that then changes. The next
    // choice that fits resets it.
    setIsFull(next.length > maxMethods)
    // A third method leaves the model alone, and since the group shows the model's methods, its
    // box stays unticked. None at all is accepted here, but the save bar is disabled until there
    // is one.
    if (next.length <= maxMethods) change(draft.model, { methods: next })
  }
  // Undefined for a method that is in use but no longer among the available options.
  const findLabel = (method: string) => availableOptions.find(({ type }) => type === method)?.displayName
  // Methods without a label are left out of the preview's label, though they still count as
  // allowed types.
  const labels = methods.flatMap((method) => findLabel(method) ?? [])
  // The preview's key is made of the methods only. Another choice of methods empties its field,
  // while editing a prompt keeps what was typed there.
  return (
    <>
      {!isEnabled && <WhyNot {...currentConfigurations} />}
      <PageSection title={t('USERS.SIGN_IN.METHODS', 'How people sign in')}>
        <CheckboxGroup
          label={t('USERS.SIGN_IN.BY', 'They say who they are by')}
          hint={
            isFull
              ? t('USERS.SIGN_IN.FULL', 'Two are the most. Take one away before you choose another.')
              : t('USERS.SIGN_IN.UP_TO', 'Choose one or two.')
          }
          error={methods.length === 0 && t('USERS.SIGN_IN.NO_METHOD', 'Choose at least one, or nobody can sign in.')}
          options={availableOptions.map(({ type, displayName, isRequired }) => ({
            value: type,
            label: displayName,
            hint: isRequired ? t('USERS.SIGN_IN.ALWAYS', 'Always possible') : undefined,
            disabled: !isEnabled || isRequired,
          }))}
          value={methods}
          onChange={choose}
        />
        {isEnabled &&
          methods.map((method) => (
            <Input
              key={method}
              label={t('USERS.SIGN_IN.PROMPT', 'What the sign-in page asks for: {{method}}', {
                method: findLabel(method) ?? method,
              })}
              placeholder={getDefaultPrompt(method)}
              value={prompts[method] ?? ''}
              maxLength={100}
              onChange={({ target }) => change(draft.model, { prompts: { ...prompts, [method]: target.value } })}
            />
          ))}
      </PageSection>
      {methods.length > 0 && (
        <PageSection title={t('USERS.SIGN_IN.PREVIEW', 'Try it')}>
          <LoginPreview
            key={methods.join()}
            label={arrayToLabel(labels, 'or')}
            placeholder={methods.map((method) => prompts[method] || getDefaultPrompt(method)).join(' / ')}
            allowedTypes={methods.map(toValueType)}
          />
          {isEnabled && subdomain && (
            <p>{t('USERS.SIGN_IN.SUBDOMAIN', 'Your own sign-in page is called “{{subdomain}}”.', { subdomain })}</p>
          )}
        </PageSection>
      )}
      <DraftSaveBar
        draft={draft}
        isDisabled={methods.length === 0}
        note={t('USERS.SIGN_IN.NOTE', 'It holds for everybody, from their next sign-in on.')}
      />
    </>
  )
})

const createSignInDraft = (configuration: LoginConfiguration) =>
  createDraft(readChoice(configuration), saveChoice, {
    failure: t('USERS.SIGN_IN.NOT_SAVED', 'Failed to save the login configurations'),
    // A save answers with the current configuration only, so the available options from the first
    // load are put beside it. readChoice needs them to place the required methods first.
    readAnswer: (currentConfigurations) => readChoice({ ...configuration, currentConfigurations }),
  })

/** Written whole, and another owner may have changed some of it. Two methods are the most, so they stay together. */
async function saveChoice(change: Change<SignInChoice>): Promise<CurrentLoginConfiguration> {
  // Read anew for each save, since the form may have been open for long. If this fails, nothing is
  // written.
  const current = await userIdentityService.getLoginConfiguration()
  // The edit is repeated on the fresh choice, prompt by prompt, instead of sending the draft as it
  // stands. If there is no configuration to repeat it on, the draft's own state is sent.
  const choice = current ? repeatChange(readChoice(current), change, byField({ prompts: byField() })) : change.after
  // Only prompts of chosen methods are sent. The prompt of an unticked method stays in the draft,
  // and is there again when the method is ticked once more.
  return userIdentityService.updateLoginConfiguration({ loginOptions: toLoginOptions(choice) })
}

/**
 * Gets the whole current configuration as its props, but looks at the error code only. Any code
 * other than the one for shared sign-in pages, or none, gives the general message.
 */
function WhyNot({ errorCode }: CurrentLoginConfiguration) {
  // Without an address for support, the banner has no button.
  const supportUrl = configurationService.getSupportUrl()
  return (
    <BannerAlert
      type="warning"
      message={
        errorCode === LoginConfigurationEnums.ErrorCode.Multitenant
          ? t(
              'USERS.SIGN_IN.MULTITENANT',
              'Several accounts share your sign-in page, so none of them can change how people sign in there.',
            )
          : t('USERS.SIGN_IN.NOT_ENABLED', 'Your account can’t change how people sign in.')
      }
    >
      {supportUrl && (
        <Button category="blind" size="small" href={supportUrl} target="_blank" rel="noopener">
          {t('COMMON.ACTIONS.GET_HELP', 'Get help')}
        </Button>
      )}
    </BannerAlert>
  )
}
