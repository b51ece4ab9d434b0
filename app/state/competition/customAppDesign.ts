import type { CustomAppDesign } from '../../../common/records';
import { APP_NAMES, env } from '../../core/env';

/** No design is in force, and members choose their own colour. */
export const initialCustomAppDesign: CustomAppDesign = { colorCode: '', colorCode2: '', logo: '' };

export const editionDesign: CustomAppDesign =
  env.name === APP_NAMES.PULSARO
    ? initialCustomAppDesign
    : { colorCode: env.primary_color, colorCode2: env.secondary_color, logo: env.logo };

export const isDesign = ({ colorCode, colorCode2, logo }: CustomAppDesign) => !!(colorCode || colorCode2 || logo);
