import { deviceRecord } from '~/platform/storage/device-record'

const stored = deviceRecord('the colours of the home page', () => 'homeLook')

/** The next start begins in these colours, before any script has come: see `start/first-script.ts`. */
export function rememberLook(tint: string | undefined): void {
  const { style } = document.documentElement
  const colors = [...style].filter((name) => name.startsWith('--qd-colors__'))
  const look = Object.fromEntries(colors.map((name) => [name, style.getPropertyValue(name)]))
  stored.write(tint ? { ...look, '--home-tint': tint } : look)
}

/** The tint of last time, until the home page is there. */
export const lastTint = (): string | undefined =>
  document.documentElement.style.getPropertyValue('--home-tint') || undefined
