import type { ReactNode } from 'react'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadingForm } from './editor-states'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'

interface Props<Settings> {
  read: () => PromiseLike<Settings>
  failure?: string
  /** How many fields it has, about. */
  fields?: number
  children: (settings: Settings) => ReactNode
}

/** Nobody may save settings for everybody that they haven't seen: until these are there, there is no form. */
export function LoadedForm<Settings>({ read, failure, fields, children }: Props<Settings>) {
  const { result, hasFailed, reload } = useLoaded(read)
  if (result !== undefined) return children(result)
  if (!hasFailed) return <LoadingForm fields={fields} />
  return <LoadFailure text={failure ?? t('USERS.SETTINGS.FAILED', 'These settings didn’t load.')} onTryAgain={reload} />
}
