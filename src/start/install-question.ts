import { isMobileDevice } from '~/platform/session/surroundings'

/** What some browsers ask people before they put the client on the home screen. */
interface InstallQuestion extends Event {
  prompt(): Promise<unknown>
}

const isQuestion = (event: Event): event is InstallQuestion => 'prompt' in event

/** Comes soon after the page, and only once. Never in browsers that leave it to people to find the way. */
export const installQuestion = new Promise<InstallQuestion>((resolve) => {
  window.addEventListener('beforeinstallprompt', (event) => {
    if (!isQuestion(event) || !isMobileDevice()) return
    // The client asks when people have seen what it is for.
    event.preventDefault()
    resolve(event)
  })
})
