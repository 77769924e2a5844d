/** For the few places where Apple's browsers draw or scroll in their own way. */
export function isSafariOrIos(): boolean {
  const { userAgent } = navigator
  return (userAgent.includes('Safari') && !userAgent.includes('Chrome')) || /ipad|iphone/i.test(userAgent)
}
