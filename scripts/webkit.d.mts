/** Safari's engine, as Linux has it: who drives it, its browser, and a screen for machines that have none. */
export function findWebKit(): { driver: string; browser: string; screen: string } | undefined
