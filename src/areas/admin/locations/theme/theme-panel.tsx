import { resourceKinds, themeHelper, type ThemeLevel } from '~/data/maps/theme-helper'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadingForm } from '~/parts/editing/editor-states'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { ResourceThemes } from './resource-themes'
import { StatusColors } from './status-colors'
import * as styles from './theme.css'

export interface LevelProps {
  level: ThemeLevel
  /** Missing for the theme of the whole account. */
  layerSettingId?: string
  /** Reads the level again after a change. */
  reload(): void
}

/** What the account, or one of its layers, says about the look of plans. */
export function ThemePanel({ layerSettingId }: Pick<LevelProps, 'layerSettingId'>) {
  const { result: level, hasFailed, reload } = useLoaded(() => themeHelper.readLevel(layerSettingId))
  if (!level && !hasFailed) {
    return (
      <div className={styles.loading}>
        <LoadingForm fields={4} />
      </div>
    )
  }
  if (!level) return <LoadFailure text={t('MAPS.THEME.FAILED', 'The colors didn’t load.')} onTryAgain={reload} />
  const shared = { level, layerSettingId, reload }
  return (
    <>
      <StatusColors {...shared} />
      {resourceKinds.map((type) => (
        <ResourceThemes key={type} type={type} {...shared} />
      ))}
    </>
  )
}
