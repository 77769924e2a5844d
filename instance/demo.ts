import { createInstance } from './instance'
import { neighbours } from './neighbours'
import { pellandry } from './pellandry'

export const demoInstance = createInstance(pellandry)
export const neighbourInstance = createInstance(neighbours)
