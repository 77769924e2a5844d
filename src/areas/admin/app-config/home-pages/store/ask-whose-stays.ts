import { getWidgetNameByType } from '~/data/theme/widget-labels'
import type { Clash } from '~/platform/changes'
import { modalService } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { EditedHomepage } from './edited-homepage'
import type { AskWhoseStays } from './save-homepage'

/** Somebody else has changed the same since this page was opened. */
export const askWhoseStays: AskWhoseStays = async (clashes, { after, before }) => {
  const names = [...new Set(clashes.map((clash) => nameClash(clash, [after, before])))]
  const answer = await modalService.choose({
    title: t('APPCONFIG.HOMEPAGE.CLASH.TITLE', 'Somebody else has changed this too'),
    content: t(
      'APPCONFIG.HOMEPAGE.CLASH.TEXT',
      'Since you opened this home page, a colleague has saved other changes to <b>{{names}}</b>. Whose version stays? All else that either of you has changed is kept.',
      { names: escapeHtml(arrayToLabel(names)) },
    ),
    confirmLabel: t('APPCONFIG.HOMEPAGE.CLASH.MINE', 'Keep mine'),
    cancelLabel: t('APPCONFIG.HOMEPAGE.CLASH.THEIRS', 'Keep theirs'),
  })
  return answer && (answer === 'confirm' ? 'mine' : 'theirs')
}

function nameClash({ path: [part, list, id] }: Clash, pages: readonly EditedHomepage[]): string {
  const widget = pages.flatMap(({ layout }) => layout.widgets).find((one) => list === 'widgets' && one.id === id)
  if (widget) return widget.name || getWidgetNameByType(widget.type)
  if (part === 'layout') return t('APPCONFIG.HOMEPAGE.LAYOUT', 'Layout')
  if (part === 'footer') return t('APPCONFIG.HOMEPAGE.FOOTER', 'Footer')
  if (part === 'locationId') return t('APPCONFIG.HOMEPAGE.AUDIENCE', 'Audience')
  return t('APPCONFIG.HOMEPAGE.DESIGN', 'Design')
}
