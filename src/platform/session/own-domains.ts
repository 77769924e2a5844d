import { authorizationService } from './authorization-service'

/** With which addresses links to the signed-in person's organisation may begin, beside this page's own. */
export function getOwnDomains(): string[] {
  const { customDomainUrl = '', instanceUrl = '' } = authorizationService.getCurrentUser() ?? {}
  return [customDomainUrl, instanceUrl].filter((url) => URL.canParse(url)).map((url) => new URL(url).origin)
}
