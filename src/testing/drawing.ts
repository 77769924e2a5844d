import { cleanup, configure } from '@testing-library/react'
import { afterEach } from 'vitest'
import { testPatience } from './test-patience'

configure({ asyncUtilTimeout: testPatience.wait })
afterEach(cleanup)
