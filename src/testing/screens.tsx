import { type Rejection, RejectType } from '@uirouter/core'
import { UIRouterContext, UIView } from '@uirouter/react'
import DialogHost from '~/kit/overlays/dialog-host'
import { router } from '~/platform/router/router'
import { drawWithTexts } from './texts'

/** Draws the screen that the router is at, with the dialogs above it. Its area's routes have to be registered. */
export const drawScreens = () =>
  drawWithTexts(
    <>
      <UIRouterContext value={router}>
        <UIView />
      </UIRouterContext>
      <DialogHost />
    </>,
  )

// A test whose screen doesn't open says why, and not only that "the transition errored".
router.transitionService.onError({}, (transition) => {
  const failure: Rejection = transition.error()
  if (failure.type === RejectType.ERROR) failure.message = `${transition.to().name} didn’t open. ${failure.detail}`
})
