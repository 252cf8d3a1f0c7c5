import { FastifyPluginAsync } from 'fastify';
import { betslipsService } from './betslips/betslips.service';
import { classicService } from './classic/classic.service';
import { contentService } from './content/content.service';
import { elementsService } from './elements/elements.service';
import { headlessService } from './headless/headless.service';
import { offerService } from './offer/offer.service';
import { Operator } from './operator';
import { packagesService } from './packages/packages.service';
import { paymentService } from './payment/payment.service';
import { picturesService } from './pictures/pictures.service';
import { playerPropsService } from './player-props/player-props.service';
import { providersService } from './providers/providers.service';
import { remoteConfigService } from './remote-config/remote-config.service';
import { resultsService } from './results/results.service';
import { socketsService } from './sockets/sockets.service';
import { systemService } from './system/system.service';
import { userService } from './user/user.service';
import { walletService } from './wallet/wallet.service';

/** One part of the operator: a plug-in with routes of its own. */
export type Service = FastifyPluginAsync<{ operator: Operator }>;

/** Every service answers below "/op/" and its name here, which is also its folder's. */
export const services: Readonly<Record<string, Service>> = {
  betslips: betslipsService,
  classic: classicService,
  content: contentService,
  elements: elementsService,
  headless: headlessService,
  offer: offerService,
  packages: packagesService,
  payment: paymentService,
  pictures: picturesService,
  'player-props': playerPropsService,
  providers: providersService,
  'remote-config': remoteConfigService,
  results: resultsService,
  sockets: socketsService,
  system: systemService,
  user: userService,
  wallet: walletService,
};
