import type { TextParameters } from './forms'
import { kitTextKey } from './kit-text-key'
import { t } from './texts'

/** What the kit's translations provider is given, around the console and around every mounted screen. */
export const translateKitText = (english: string, parameters?: TextParameters): string =>
  t(kitTextKey(english), english, parameters)
