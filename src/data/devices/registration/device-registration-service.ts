import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address, readAddress } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { unlessDone } from '~/platform/requests/lost-answers'
import {
  type HttpRequest,
  isRefusal,
  RequestFailure,
  sendForResult,
  sendHttpRequest,
} from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { announcingDevices } from '../device-events'
import type { RefusedDisplay } from './registration-list'
import type { PreregistrationRequest, RegistrationPolicy, RegistrationRequest } from './registration'

interface NewDevices {
  items: { id: string; name: string }[]
}

const { DeviceRegister } = ConsoleEventEnums.Devices

/** Brings devices into the account. */
export const deviceRegistrationService = {
  /**
   * Whether a device waits under this code, or under a serial number or the like. Only true means yes. `findCodeFault`
   * reads why a code was refused.
   */
  validateRegistrationCode: (code: string): Task<boolean> =>
    sendForResult({ url: address`${base()}/registrations?code=${code}`, expectedRefusal: gone }),

  /** Only true means that the device is registered. It is, too, when only the answer to an earlier try got lost. */
  registerWithCode: (request: RegistrationRequest & { code: string }): Task<boolean> =>
    unlessDone(
      sendForResult<boolean>({
        url: address`${base()}/registrations`,
        method: 'POST',
        data: request,
        expectedRefusal: gone,
      }),
      (failure) => findRegistered(request.code, failure),
    ).map(announcingDevices(DeviceRegister, [])),

  /**
   * By serial numbers, addresses or the like. Answers those that were refused; all others register one after the other,
   * after this has answered.
   */
  registerWithFingerprints: (
    fingerprints: readonly string[],
    request: RegistrationRequest,
  ): Task<readonly RefusedDisplay[]> =>
    sendForResult<unknown>({
      url: address`${base()}/registrations/batch`,
      method: 'POST',
      data: { fingerprints, ...request },
    })
      .map(announcingDevices(DeviceRegister, []))
      .map((result) => (Array.isArray(result) ? result : [])),

  /** Makes records for devices that come later. */
  preregisterDevice: (request: PreregistrationRequest): Task<NewDevices> =>
    sendHttpRequest<NewDevices>({ url: address`${base()}/preregistrations`, method: 'POST', data: request }).map(
      (devices) =>
        announcingDevices(
          DeviceRegister,
          devices.items.map(({ id }) => id),
        )(devices),
    ),

  /** Answers where the file lies that devices are to read. */
  createPolicyFile: (policy: RegistrationPolicy): Task<{ fileLocation?: string }> =>
    sendHttpRequest({ url: address`${base()}/policies`, method: 'POST', data: policy }),

  /** The file itself. It may hold passwords, so only whoever has asked for it gets it. */
  getPolicyFile: (fileLocation: string, responseType: HttpRequest['responseType']): Task<unknown> =>
    sendHttpRequest({ url: readAddress(fileLocation), responseType }),

  /** An address at which room phones and the like register themselves. */
  createRegistrationLink: (
    placement: Pick<
      RegistrationPolicy,
      'channelId' | 'networkId' | 'deviceDescription' | 'deviceGroupId' | 'deviceTags'
    >,
  ): Task<{ url: string }> =>
    sendHttpRequest({ url: address`${base()}/registrations/link`, method: 'POST', data: placement }),

  /** The devices that an outside account manages. */
  getCrestronDevices: (login: {
    accountId: string
    subscriptionKey: string
  }): Task<{ items: { serial: string; name: string }[] }> =>
    sendHttpRequest({ url: address`${base()}/crestronxio`, method: 'POST', data: login }),
}

const base = configurationService.getDeviceBaseUrl
/** The status for codes that were good once. */
const gone = 410

/** Why the server won't have a code. */
export function findCodeFault(failure: unknown): 'expired' | 'claimed' | 'invalid' {
  const { status, data } = failure instanceof RequestFailure ? failure.error : {}
  const code = status === gone ? readErrorCode(data) : undefined
  if (!code) return 'invalid'
  return code === 'KZ23003' ? 'expired' : 'claimed'
}

const readErrorCode = (data: unknown): unknown => {
  const { error } = Object(data) as { error?: unknown }
  return (Object(error) as { code?: unknown }).code
}

/** Codes whose registration got no answer, so that nobody knows how it went. */
const unsure = new Set<string>()

/** A code that was good before, and is claimed after a try of ours, was claimed by that. */
async function findRegistered(code: string, failure: unknown): Promise<true | undefined> {
  if (isRefusal(failure)) return findCodeFault(failure) === 'claimed' && unsure.has(code) ? true : undefined
  unsure.add(code)
  return deviceRegistrationService.validateRegistrationCode(code).then(
    () => undefined,
    (refusal: unknown) => (findCodeFault(refusal) === 'claimed' ? true : undefined),
  )
}
