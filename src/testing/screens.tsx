import { type Rejection, RejectType } from '@uirouter/core'
import { UIRouterContext, UIView } from '@uirouter/react'
import { render } from '@testing-library/react'
import DialogHost from '~/kit/overlays/dialog-host'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import { router } from '~/platform/router/router'
import { translateKitText } from '~/platform/texts/kit-texts'

/** Draws the screen that the router is at, with the dialogs above it. Its area's routes have to be registered. */
export const drawScreens = () =>
  render(
    <HalcyraTranslationsProvider translate={translateKitText}>
      <UIRouterContext value={router}>
        <UIView />
      </UIRouterContext>
      <DialogHost />
    </HalcyraTranslationsProvider>,
  )

// A test whose screen doesn't open says why, and not only that "the transition errored".
router.transitionService.onError({}, (transition) => {
  const failure: Rejection = transition.error()
  if (failure.type === RejectType.ERROR) failure.message = `${transition.to().name} didn’t open. ${failure.detail}`
})
