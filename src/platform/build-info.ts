/** This build of the client. Behind an address, its time makes browsers fetch what an older build has left in them. */
export const buildInfo = { timestamp: String(import.meta.env.VITE_BUILD_TIME) }

declare global {
  interface Orvanti {
    buildInfo?: typeof buildInfo
  }
}
window.orvanti = { ...window.orvanti, buildInfo }
