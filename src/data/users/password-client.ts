import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendChange, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'

export const passwordClient = {
  /** "Off", "SsoOptional", "SsoRequired" or "AD", in any case. An empty answer is a failure. */
  getAuthenticationType: (): Task<string> =>
    sendHttpRequest<{ externalProvider: string } | ''>({
      url: address`${authentication()}/authenticationType`,
    }).map((answer) => (answer ? answer.externalProvider : Promise.reject())),

  /** The same, asked for only until somebody knows it. */
  async getUserAuthenticationType(): Promise<string> {
    knownType ||= await passwordClient.getAuthenticationType()
    return knownType
  },

  /** An empty answer is a failure. */
  getPasswordPolicy: (): Task<object> =>
    sendHttpRequest<object | ''>({ url: address`${authentication()}/configuration` }).map(
      (policy) => policy || Promise.reject(),
    ),

  /** Rejects when the password isn't good enough. */
  validatePassword: (password: string): Task<void> =>
    sendChange({ url: address`${authentication()}/me/password/validate`, method: 'POST', data: { password } }).map(
      () => undefined,
    ),

  changePassword: (currentPassword: string, newPassword: string): Task<unknown> =>
    sendChange({
      url: address`${authentication()}/me/password`,
      method: 'PATCH',
      data: { currentPassword, newPassword },
    }),

  /** Sends somebody a link with which they choose a new one. */
  resetPassword: (userId: string): Task<unknown> =>
    sendChange({ url: address`${configurationService.getUserBaseUrl()}/${userId}/resetPassword`, method: 'POST' }),
}

const authentication = configurationService.getAuthenticationUrl

let knownType = ''
