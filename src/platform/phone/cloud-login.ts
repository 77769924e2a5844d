import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Environment } from '~/platform/environment'
import { address, encodeValue, type Address, type BaseAddress } from '~/platform/requests/address'
import { sendDirectly } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { LoginDetails } from '~/platform/session/login-record'
import { singleBytes } from '~/platform/storage/tab-record'
import { compareVersions } from '~/platform/versions'
import { appInfo } from './app-info'
import type { MobileApp, ServerConfiguration } from './mobile-app'
import { createError, mobileAppHelper } from './mobile-app-helper'
import { processAppWindow } from './sign-in-window'

const { ErrorType } = RAZEnums

/** Older servers lack what the client needs. */
const minVersion = '8.0.0-ac.29'

export const cloudLogins = {
  cloudLogin,
  loginByUser: ({ serverUrl, userName, email }) => cloudLogin(serverUrl, userName ?? email),
} satisfies Partial<MobileApp>

async function cloudLogin(serverUrl?: string, username?: string): Promise<LoginDetails> {
  const { publicCloud, privateCloud, branding } = appInfo.getApi().info
  const server = serverUrl || publicCloud.url
  if (!URL.canParse(server)) throw createError()
  await mobileAppHelper.checkNetworkConnection()
  const { origin } = new URL(server)
  const isPublic = isPublicCloudUrl(origin)
  if (!isPublic) await checkServer(origin)

  const query = [
    username !== undefined && `username=${encodeValue(username)}`,
    `branding=${encodeValue(btoa(singleBytes.encode(JSON.stringify(branding))))}`,
  ]
  const page = `${origin}/${isPublic ? publicCloud.loginPath : privateCloud.loginPath}`
  const signInAddress = `${page}?${query.filter(Boolean).join('&')}`
  // From the public cloud's one sign-in page, people come to their own organisation.
  const isExpected = isPublic ? isPublicCloudUrl : (one: string) => one === origin
  const { loginDetails, config } = await processAppWindow(signInAddress, isExpected)

  const details = { ...mobileAppHelper.getDetails(), loginDetails }
  await mobileAppHelper.setDetails({ ...details, config: updateConfig(config, signInAddress, !isPublic) })
  return loginDetails
}

function isPublicCloudUrl(origin: string): boolean {
  const { url, originRegex } = appInfo.getApi().info.publicCloud
  return url !== '' && (origin === new URL(url).origin || new RegExp(originRegex).test(origin))
}

async function checkServer(origin: string): Promise<void> {
  // The API may be at an address of its own, which is known only after people have signed in.
  const besidePages = await askForVersion(address`${origin as BaseAddress}/api/v1/core/system/platform/version`)
  const answer = besidePages?.data?.version
    ? besidePages
    : await askForVersion(address`${configurationService.getApiUrlAt(origin)}platform/version`)
  if (!answer || answer.status >= 500) throw createError(ErrorType.ServerUnreachable)
  const version = answer.data?.version
  if (!version || compareVersions(version, minVersion) < 0) throw createError(ErrorType.NotSupported)
}

const askForVersion = (url: Address) => sendDirectly<{ version?: string }>({ url }).catch(() => undefined)

function updateConfig(config: Partial<Environment>, targetUrl: string, isPrivateCloud: boolean): ServerConfiguration {
  return {
    ...config,
    ...appInfo.getApi().info.console,
    isPrivateCloud,
    serverLoginOrigin: new URL(targetUrl).origin,
    serverLoginUrl: targetUrl,
    serverVersion: config.version,
    serverPlatform: config.platform,
    serverBuildDate: config.buildDate,
  }
}
