// @vitest-environment node
import { expect, it } from 'vitest'
import {
  camelToTitleCaseWithSpace,
  cleanForVariableName,
  replaceMarkDownBoldPlaceholder,
  replaceMarkDownLinkPlaceholder,
  stripExtraWhitespaces,
  titleCase,
} from './wording'

it.each([
  [camelToTitleCaseWithSpace, 'lostCommunication', 'Lost Communication'],
  [camelToTitleCaseWithSpace, 'playHTMLFile2Times', 'Play HTML File 2 Times'],
  [camelToTitleCaseWithSpace, '', ''],
  [cleanForVariableName, '24 Rosé-bar!', 'Rosbar'],
  [cleanForVariableName, '2024', ''],
  [cleanForVariableName, '', null],
  [titleCase, "nobody's élan vital", "Nobody's Élan Vital"],
  [stripExtraWhitespaces, ' <p>One\n  two</p>\n', '<p>One two</p>'],
  [replaceMarkDownBoldPlaceholder, 'A <<B>>new<<b>> room', 'A **new** room'],
  [
    replaceMarkDownLinkPlaceholder,
    'See <https://example.com/a?b=1|the plan> first',
    'See [the plan](https://example.com/a?b=1) first',
  ],
])('%o makes of %j: %j', (rewrite, text, expected) => expect(rewrite(text)).toBe(expected))
