import { SystemEnums } from '~/platform/enums/system-enums'

const { OperatingSystem } = SystemEnums

export const isUserAgentMatched = (pattern: RegExp): boolean => pattern.test(window.navigator.userAgent)

/** Phones and tablets of Apple also call themselves Macs, so they are asked first. */
export function getOperatingSystem() {
  if (isUserAgentMatched(/ipad|iphone|ipod/i)) return OperatingSystem.IOS
  if (isUserAgentMatched(/mac/i)) return OperatingSystem.MacOS
  if (isUserAgentMatched(/win(?:32|64|dows|ce)/i)) return OperatingSystem.Windows
  if (isUserAgentMatched(/android/i)) return OperatingSystem.Android
  return isUserAgentMatched(/x11/i) ? OperatingSystem.Linux : OperatingSystem.Unknown
}

export const isIE = (): boolean => isUserAgentMatched(/Trident|MSIE/)
