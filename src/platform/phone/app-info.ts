import { fetchInTime } from '~/platform/requests/fetch-in-time'
import type { AppInfo, DeviceInfo, MobileApp } from './mobile-app'
import { createError } from './mobile-app-helper'
import { attempt, native } from './native'

const info: AppInfo = {
  version: '',
  branding: {
    restrictLoginToInstance: 'false',
    brandColorPrimary: '',
    brandColorSecondary: '',
    logo: '',
    loginWelcomeText: 'Welcome back to your Orvanti account',
    customDomainUrl: '',
  },
  publicCloud: { url: '', originRegex: '^$', loginPath: 'signin/#/login' },
  privateCloud: { subdomain: '', loginPath: 'app/login.aspx' },
  console: {},
}
let device: Partial<DeviceInfo> = {}

/** Gathers what the app, the phone and the organisation that manages it say. The app also starts without. */
export async function readAppInfo(): Promise<void> {
  const outcomes = await Promise.allSettled([readVersions(), readSettings(), readBranding()])
  outcomes.forEach((outcome) => outcome.status === 'rejected' && console.error('Unknown to the app:', outcome.reason))
  // Whoever manages the phone may change its settings while the app waits in the background.
  await native.App.addListener('resume', () => attempt(readBranding()))
}

export const appInfo = {
  getApi: () => ({ info }),
  getDeviceInfo: () => device,
  getBrandingConfiguration: () => Promise.resolve(info.branding),
  getPublicCloudUrl: async () => info.publicCloud.url || Promise.reject(createError()),

  resolvePrivateCloudUrl(path) {
    if (!path) return ''
    const [, scheme = 'https://', host = '', port = ''] = /^(https?:\/\/)?([^/?#:]*)(:\d+)?/i.exec(path.trim()) ?? []
    const { subdomain } = info.privateCloud
    const domain = host.includes('.') || !subdomain ? '' : `.${subdomain}`
    return `${scheme}${host}${domain}${port}`.toLowerCase()
  },
} satisfies Partial<MobileApp>

async function readVersions(): Promise<void> {
  const [{ version }, { platform, model }, { identifier }] = await Promise.all([
    native.App.getInfo(),
    native.Device.getInfo(),
    native.Device.getId(),
  ])
  info.version = version
  device = { deviceType: platform, deviceModel: model, deviceSerialNumber: identifier, version }
}

/** The file beside the page names the clouds that this build of the app is for. */
async function readSettings(): Promise<void> {
  const { version, buildDate, platform, publicCloud, privateCloud } = await (await fetchInTime('config.json')).json()
  info.console = { version, buildDate, platform }
  Object.assign(info.publicCloud, publicCloud)
  Object.assign(info.privateCloud, privateCloud)
}

/** What nobody manages stays as it is. */
async function readBranding(): Promise<void> {
  const keys = [
    'restrictLoginToInstance',
    'brandColorPrimary',
    'brandColorSecondary',
    'loginWelcomeText',
    'customDomainUrl',
  ] as const
  const answers = await Promise.all(keys.map((key) => native.ManagedConfigurations.getString({ key })))
  keys.forEach((key, index) => (info.branding[key] = answers[index]?.value || info.branding[key]))
}
