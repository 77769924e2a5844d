import type { SsoConfiguration } from '~/data/accounts/account'
import { accountService } from '~/data/accounts/account-service'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { byField, type Change, repeatChange } from '~/platform/changes'
import { modalService } from '~/platform/dialogs'
import { LoginConfigurationEnums } from '~/platform/enums/login-configuration-enums'
import { isValidHttpUrl } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'

const { Off, Required } = LoginConfigurationEnums.Sso

/** What somebody makes of single sign-on. */
export interface SsoSettings {
  isSso: boolean
  /** Counts only with single sign-on. */
  mode: Exclude<SsoConfiguration['authentication'], typeof Off>
  bindingType: string
  url: string
  certificate: string
}

export const isSsoOn = ({ authentication }: Pick<SsoConfiguration, 'authentication'>): boolean =>
  authentication === Required || authentication === LoginConfigurationEnums.Sso.Optional

export function createSsoDraft(configuration: SsoConfiguration): Draft<SsoSettings> {
  const draft = createDraft(readSettings(configuration), saveSettings, {
    readAnswer: readSettings,
    getSuccess: (answer) =>
      isSsoOn(answer)
        ? t('USERS.SSO.SAVED_ON', 'Your changes have been successfully saved and you may view the metadata generated.')
        : t('USERS.SSO.SAVED', 'Your changes have been successfully saved.'),
    failure: t('USERS.SSO.NOT_SAVED', 'An error has occurred while saving your changes.'),
  })
  const { save } = draft
  draft.save = async () => {
    if (await isSureOfProvider(draft.model)) await save()
  }
  return draft
}

/** With a wrong address or certificate nobody could sign in any more, not even to correct it. */
async function isSureOfProvider({ isSso, mode, url }: SsoSettings): Promise<boolean> {
  if (!isSso || mode !== Required) return true
  return modalService.confirm({
    title: t('USERS.SSO.SURE_TITLE', 'Is {{host}} the only way in from now on?', { host: new URL(url).host }),
    content: t(
      'USERS.SSO.SURE_TEXT',
      'If its address or certificate is wrong, nobody can sign in any more, and neither can you.',
    ),
  })
}

/** Without an address and a certificate nobody could sign in. */
export const canSignIn = ({ isSso, url, certificate }: SsoSettings): boolean =>
  !isSso || (isValidHttpUrl(url) && certificate.trim() !== '')

function readSettings({ authentication, bindingType, url, idpCertificates }: SsoConfiguration): SsoSettings {
  return {
    isSso: isSsoOn({ authentication }),
    mode: authentication === LoginConfigurationEnums.Sso.Optional ? authentication : Required,
    // There is none before somebody has named a provider.
    bindingType: bindingType || 'HTTP-Redirect',
    url: url ?? '',
    certificate: idpCertificates?.[0]?.idpCertificateValue ?? '',
  }
}

/** The record is written whole, and others may have changed it meanwhile: also here, or in how people come in. */
async function saveSettings(change: Change<SsoSettings>): Promise<SsoConfiguration> {
  const current = await accountService.getSsoConfiguration()
  const { isSso, mode, bindingType, url, certificate } = repeatChange(readSettings(current), change, byField())
  const { jitConfiguration: jit } = current
  return accountService.updateSsoConfiguration({
    authentication: isSso ? mode : Off,
    bindingType,
    url,
    idpCertificates: [{ idpCertificateValue: certificate }],
    // Nobody comes in by single sign-on when there is none.
    ...(jit && { jitConfiguration: isSso ? jit : { ...jit, isEnabled: false } }),
  })
}
