/** The kind of device that shows the client, as classes for the overlay and the frame area. */
export const deviceClasses = findClasses()

/**
 * Marks the overlay, and keeps `--vh` at a hundredth of the height that is really there, for what fills the screen:
 * `calc(var(--vh, 1vh) * 100)`.
 */
export function watchDevice(): void {
  document.getElementById('ov-body-overlay')?.classList.add(...deviceClasses)
  if (deviceClasses.includes('device-ios-iphone-notch')) setProperty('--iphone-bottom-margin', 15)
  followHeight()
  window.addEventListener('resize', followHeight)
  window.addEventListener('orientationchange', followHeight)
}

/** An iPhone tells its new height only after its bars and its keyboard have moved. */
const KEYBOARD_TRIGGER_TIMEOUT = 250

function followHeight(): void {
  if (deviceClasses.includes('device-ios')) setTimeout(measureHeight, KEYBOARD_TRIGGER_TIMEOUT)
  else measureHeight()
}

function measureHeight(): void {
  if (window.innerHeight > 0) setProperty('--vh', window.innerHeight * 0.01)
}

function setProperty(name: string, pixels: number): void {
  document.documentElement.style.setProperty(name, `${pixels}px`)
}

function findClasses(): string[] {
  const { userAgent } = window.navigator
  const isIPad = /ipad/i.test(userAgent)
  const isIPhone = /iphone/i.test(userAgent)
  const isLandscape = window.matchMedia('(orientation: landscape)').matches
  // Phones with a home button are shorter.
  const hasNotch = (isLandscape ? window.innerWidth : window.innerHeight) >= 751
  return [
    (isIPad || isIPhone) && 'device-ios',
    /android/i.test(userAgent) && 'device-android',
    isIPad && 'device-ios-ipad',
    isIPhone && 'device-ios-iphone',
    isIPhone && hasNotch && 'device-ios-iphone-notch',
  ].filter((name) => name !== false)
}
