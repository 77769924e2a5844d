import type { Homepage } from '~/data/theme/homepage'
import { atOtherOrigin } from '../core/other-origin'
import type { Call } from '../core/service'

/** Pages of the demo itself play outside sites in web frames, so they come from another origin than the client. */
export const showFrames = ({ widgets, ...layout }: Homepage['layout'], call: Call): Homepage['layout'] => ({
  ...layout,
  widgets: widgets.map((widget) => {
    if (widget.type !== 'WebFrame' || !widget.config.data.url?.startsWith('/')) return widget
    const url = atOtherOrigin(widget.config.data.url, call)
    return { ...widget, config: { ...widget.config, data: { ...widget.config.data, url } } }
  }),
})
