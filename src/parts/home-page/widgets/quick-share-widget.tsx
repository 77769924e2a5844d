import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent } from 'react'
import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { Skeleton } from '~/kit/feedback/skeleton'
import { QuickPostBox } from '~/parts/posts/quick-post-box'
import { __env } from '~/platform/environment'
import { askAgain } from '~/platform/session/ask-again'
import { change } from '~/platform/records'
import { isQuickPostAvailable } from '~/platform/session/platform-version'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'

/** Where people write something for everybody. What they wrote appears among the recent posts. */
export default observer(function BrowseHomeQuickShareWidget(properties: HomeWidgetProps<'QuickShare'>) {
  const { isLoading, finish } = useFirstLoad(properties)

  const start = useEffectEvent(() => {
    if (!isQuickPostAvailable()) return finish(false)
    const { canUseSharebox } = quickPostHelper
    canUseSharebox().then(finish, (failure: unknown) => {
      finish(false)
      askAgain(failure, canUseSharebox).then(
        (canWrite) => change(properties.widget, { show: canWrite }),
        () => {},
      )
    })
  })
  // As long as the server hasn't said how old it is, it may offer one.
  useEffect(() => when(() => isQuickPostAvailable() || Boolean(__env.platformVersion), start), [])

  if (properties.widget.show === false) return null
  return isLoading ? <Skeleton height={68} borderRadius={28} /> : <QuickPostBox />
})
