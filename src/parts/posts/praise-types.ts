import {
  Award,
  BicepsFlexed,
  CircleCheckBig,
  Gem,
  Handshake,
  Lightbulb,
  PartyPopper,
  Puzzle,
  Rocket,
} from 'lucide-react'
import type { IconShape } from '~/kit/icons/icon'
import { t } from '~/platform/texts/texts'

interface PraiseType {
  /** Drawn on a rosette of this colour: see `PraiseBadge`. */
  icon: IconShape
  tint: string
  text: () => string
}

/** What people praise each other for, in the order in which it is offered. */
export const praiseTypes = {
  AwesomeTeammate: {
    icon: Handshake,
    tint: '#3e7cb1',
    text: () => t('EMPLOYEEAPP.PRAISE.AWESOME_TEAMMATE', 'Awesome teammate'),
  },
  ThankYou: { icon: Award, tint: '#e0982a', text: () => t('EMPLOYEEAPP.PRAISE.THANK_YOU', 'Thank you') },
  HardWorker: { icon: BicepsFlexed, tint: '#cf5a3c', text: () => t('EMPLOYEEAPP.PRAISE.HARD_WORKER', 'Hard worker') },
  ValuableEmployee: {
    icon: Gem,
    tint: '#2e8c93',
    text: () => t('EMPLOYEEAPP.PRAISE.VALUABLE_EMPLOYEE', 'Valuable employee'),
  },
  Congratulations: {
    icon: PartyPopper,
    tint: '#a8527a',
    text: () => t('EMPLOYEEAPP.PRAISE.CONGRATULATIONS', 'Congratulations'),
  },
  TaskWellDone: {
    icon: CircleCheckBig,
    tint: '#3f8c6d',
    text: () => t('EMPLOYEEAPP.PRAISE.TASK_WELL_DONE', 'Task well done'),
  },
  ProblemSolver: {
    icon: Puzzle,
    tint: '#8a5fb0',
    text: () => t('EMPLOYEEAPP.PRAISE.PROBLEM_SOLVER', 'Problem solver'),
  },
  SuccessfulProject: {
    icon: Rocket,
    tint: '#b5533c',
    text: () => t('EMPLOYEEAPP.PRAISE.SUCCESSFUL_PROJECT', 'Successful project'),
  },
  GreatIdea: { icon: Lightbulb, tint: '#c98a1b', text: () => t('EMPLOYEEAPP.PRAISE.GREAT_IDEA', 'Great idea') },
} satisfies Record<string, PraiseType>

export const findPraiseType = (name: string | undefined): PraiseType =>
  Object.entries<PraiseType>(praiseTypes).find(([key]) => key === name)?.[1] ?? praiseTypes.ThankYou
