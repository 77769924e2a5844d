import type { Homepage } from '~/data/theme/homepage'
import type { Call } from '../core/service'

/** Two names for this machine, which are two sites to a browser. */
const otherNames: Record<string, string> = { '127.0.0.1': 'localhost', localhost: '127.0.0.1' }

/** Pages of the demo itself play outside sites in web frames, so they come from another origin than the client. */
export const showFrames = ({ widgets, ...layout }: Homepage['layout'], { origin }: Call): Homepage['layout'] => ({
  ...layout,
  widgets: widgets.map((widget) => {
    if (widget.type !== 'WebFrame' || !widget.config.data.url?.startsWith('/')) return widget
    const url = new URL(widget.config.data.url, origin)
    url.hostname = otherNames[url.hostname] ?? url.hostname
    return { ...widget, config: { ...widget.config, data: { ...widget.config.data, url: url.href } } }
  }),
})
