import { deviceService } from '~/data/devices/device-service'
import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums, type ErrorType } from '~/platform/enums/raz-enums'
import { SystemEnums } from '~/platform/enums/system-enums'
import { builtInIntegrationHelper, type RedirectResponse } from '~/platform/hosts/built-in-integration-helper'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { encodeValue } from '~/platform/requests/address'
import { getRoutePath, readQuery } from '~/platform/router/page-address'
import { routerService } from '~/platform/router/router'
import { authorizationService } from '~/platform/session/authorization-service'
import type { TokenSet } from '~/platform/session/login-record'
import { generateLoginUrl } from '~/platform/session/sign-in-address'
import { logOut } from '~/platform/session/sign-out'
import type { CodeResult } from '~/platform/session/token-exchange'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { openChannelAssigment } from './channel-assignment'
import { getError, mayHelpToSignInAgain, type IntegrationError } from './launch-errors'
import { setLoadingMessage } from './loading-message'
import { findService } from './product-services'

const actions = DTOType.BuiltInIntegrationAction
const types = DTOType.BuiltInIntegrationType
const errors = RAZEnums.ErrorType
const { createDefaultSession, createRedirectResponse, getName } = builtInIntegrationHelper

/** The tokens that a launch signs somebody in with. */
export interface LaunchLogin {
  instanceAccessId?: string
  coreToken?: string
  cloudToken?: string
  brenvaleTokens?: TokenSet
}

/**
 * Launches of the client from outside products, which send people here with an authorisation code. A launch that fails
 * rejects with an `IntegrationError`, and the page is then on its way to the error page that says why.
 */
export const builtInIntegrationService = {
  /** Signs somebody in who comes with a code in place of a login. */
  async authorize(authorizationCode: string, type: string, integrationUserId?: string): Promise<LaunchLogin> {
    const { authorize } = findService(type)
    beginLaunch(authorizationCode, type)
    if (!authorize) throw handleError(errors.AuthorizationFailed, 'Nobody signs in from there.', getName(type))
    try {
      const result = await authorize(authorizationCode, integrationUserId)
      keepSession(result)
      const { instanceAccessId, coreToken, cloudToken, accessToken, refreshToken, idToken, isGuest } = result
      const brenvaleTokens = accessToken ? { accessToken, refreshToken, idToken, isGuest } : undefined
      return { instanceAccessId, coreToken, cloudToken, brenvaleTokens }
    } catch (failure) {
      throw refuse(failure, 'The current user cannot be signed in.', type, authorizationCode)
    }
  },

  /** Connects the account with the product, for all its people. */
  async linkCurrentAccount(authorizationCode: string, type: string): Promise<void> {
    beginLaunch(authorizationCode, type)
    if (!permissionHelper.isAccountOwner()) {
      throw handleError(errors.NotAccountOwner, 'User does not have permission to link current account.')
    }
    const message = t(
      'COMMON.INTEGRATIONS.LINKING_ACCOUNT',
      'Please wait a moment while we link your existing Orvanti account.',
    )
    setLoadingMessage(message, closesItsWindow(type))
    try {
      keepSession(await authorizationService.linkCurrentAccount(authorizationCode))
      console.info('Account Linking Success:', type)
    } catch (failure) {
      throw refuse(failure, 'Account used cannot be linked to the integration.', type)
    }
  },

  /** Connects the signed-in person with who they are in the product. */
  async linkCurrentUser(authorizationCode: string, type: string): Promise<void> {
    beginLaunch(authorizationCode, type)
    try {
      keepSession(await authorizationService.linkCurrentUser(authorizationCode, type))
      console.info(`Integration user Linking SUCCESS. Integration type: [${type}].`)
    } catch (failure) {
      throw refuse(failure, 'The current user cannot be linked to the integration.', type, authorizationCode)
    }
  },

  /** Parts the signed-in person from who they are in the product that opened the client. */
  async unlinkCurrentUser(): Promise<void> {
    const info = builtInIntegrationService.getCurrentIntegrationInfo()
    const { integrationType: type, cloudIntegrationId, referenceUserId, canUnlinkCurrentUser } = info
    if (!type || !canUnlinkCurrentUser) throw new Error('Cannot unlink current user.')
    try {
      await authorizationService.unlinkCurrentUser(type, cloudIntegrationId, referenceUserId)
    } catch (failure) {
      throw new Error('Integration user unLinking FAILED.', { cause: failure })
    }
    integrationDetails.clear()
  },

  /** Which product opened the client; without one only its general name is there. */
  getCurrentIntegrationInfo() {
    const { sessionData, canUnlinkCurrentUser = false } = integrationDetails.read() ?? {}
    return {
      canUnlinkCurrentUser,
      integrationType: sessionData?.type,
      integrationName: getName(sessionData?.type),
      cloudIntegrationId: sessionData?.integration_id,
      referenceUserId: sessionData?.reference_user_id,
    }
  },

  /** Goes where the launch wanted to, once somebody is signed in. */
  async redirectByIntegrationDetails(): Promise<RedirectResponse> {
    const { type, action } = integrationDetails.read()?.sessionData ?? {}
    if (action === actions.Setup) return builtInIntegrationService.setup(type)
    if (action === actions.CrossLaunchDeviceManagement) return builtInIntegrationService.loadDevices()
    const state = destinations.get(action)
    return state && !isOnItsWay(action) ? builtInIntegrationService.goTo(state) : createRedirectResponse()
  },

  /** Finishes connecting the account with the product, and ends on a page that says so. */
  async setup(type: string | undefined): Promise<RedirectResponse> {
    const { setup } = findService(type)
    if (!setup) return createRedirectResponse()
    const name = getName(type)
    const message = t(
      'COMMON.INTEGRATIONS.SETTING_UP',
      'Almost there, we are configuring your {{name}} account with Orvanti.',
      { name },
    )
    setLoadingMessage(message, closesItsWindow(type))
    try {
      await setup()
    } catch (failure) {
      console.error(`[${type}] Built In Integration Setup Failed.`)
      throw handleError(getError(failure).code, undefined, name)
    }
    console.info(`[${type}] Built In Integration Setup Successfully.`)
    void logOut({
      path: `/information/${RAZEnums.InfoType.BuiltInIntegrationSetupSuccess}?data=${encodeValue(name)}`,
      closeWindow: true,
      closeWindowTimeout: SystemEnums.TimerValue.BuiltInDefaultCloseWindow,
    })
    return createRedirectResponse(true, true)
  },

  /** Takes over the devices that the product looks after, and lets people choose among the channels what they show. */
  async loadDevices(): Promise<RedirectResponse> {
    try {
      const session = await deviceService.createIntegrationSession()
      return await builtInIntegrationService.goTo(channels, () => void openChannelAssigment(session))
    } catch (failure) {
      console.error('Taking over devices failed:', getError(failure).status)
      const message = t('COMMON.INTEGRATIONS.NO_DEVICES', 'Error retrieving devices.')
      return builtInIntegrationService.goTo(channels, () => void notificationHelper.showError(message))
    }
  },

  /** Goes to a screen as soon as the launch is over, and calls back when it is there. */
  async goTo(state: Destination, callback?: () => void): Promise<RedirectResponse> {
    setTimeout(() => {
      const arrival = routerService.navigate(state)
      // Whoever has gone elsewhere meanwhile isn't called back.
      arrival.then(
        () => callback && setTimeout(callback),
        () => {},
      )
    })
    return createRedirectResponse(true)
  },
}

type Destination = 'channels' | 'plugins.calendar' | 'browse'

/** Where channels are managed. */
const channels = 'channels'

const destinations = new Map<string | undefined, Destination>([
  [actions.CrossLaunchChannelManagement, channels],
  [actions.CrossLaunchPluginPlaces, 'plugins.calendar'],
  [actions.CrossLaunchEmployeeApp, 'browse'],
])

/**
 * The page's own address, or the one that the sign-in leads back to, may name a page already: of the employee app, or one
 * that a calendar's links open.
 */
function isOnItsWay(action: string | undefined): boolean {
  const { returnurl: returnAddress = '' } = readQuery()
  if (action === actions.CrossLaunchEmployeeApp) return returnAddress.includes('/browse/')
  return action === actions.CrossLaunchPluginPlaces && (returnAddress || getRoutePath()).includes('/plugins/')
}

/** Until the server has answered, what ends here ends as the integration's: on a page of its own. */
function beginLaunch(authorizationCode: string, type: string): void {
  integrationDetails.write(createDefaultSession(type, actions.Setup))
  if (!authorizationCode) throw handleError(errors.AuthorizationFailed, 'Authorization code does not exist.')
}

const keepSession = ({ sessionData, sessionToken, integrationUserId }: Partial<CodeResult>): void =>
  integrationDetails.write({ sessionData, sessionToken, canUnlinkCurrentUser: Boolean(integrationUserId) })

const closesItsWindow = (type: string | undefined): boolean => type !== types.GcalPlugin

/** With the code at hand, people who aren't known in the product can sign in as somebody who is. */
function refuse(failure: unknown, message: string, type: string, authorizationCode?: string): IntegrationError {
  // Nobody has refused anything: once the line is back, the launch begins again.
  if (failure instanceof TypeError) throw failure
  const { status, code } = getError(failure)
  console.error('Launch from an outside product failed:', type, status)
  if (status === errors.BadRequest) {
    return handleError(errors.AuthorizationFailed, 'Invalid authentication.', getName(type))
  }
  if (status !== errors.Forbidden) return handleError()
  const canSignInAgain = authorizationCode && mayHelpToSignInAgain(code)
  return handleError(code, message, canSignInAgain ? generateErrorLink(authorizationCode, type) : getName(type))
}

const generateErrorLink = (authorizationCode: string, type: string): string =>
  generateLoginUrl(
    `/authorization?authorizationCode=${encodeValue(authorizationCode)}&type=userlinking&integrationType=${encodeValue(type)}`,
  )

/** Leaves for the error page. `data` is what it tells people besides: a name or a link. */
function handleError(
  code: ErrorType = errors.UnhandledError,
  message = 'Unexpected error occurred.',
  data = '',
): IntegrationError {
  void logOut({ path: `/error/${code}?data=${encodeValue(data)}` })
  return { code, message }
}
