import { NavigationManager } from '../../core/navigation/NavigationManager';
import { Page } from '../../core/navigation/Page';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { CoverCropper } from './CoverCropper';

export type CoverCroppingParams = {
  cover?: { uri?: string };
  /** Called with the address of the cover that was cut out. */
  completeFunction?: (uri: string) => void;
};

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.CoverCropping]: CoverCroppingParams;
  }
}

/** Lets the member cut a cover out of a picture of their own. */
export class CoverCropping extends Page<CoverCroppingParams> {
  /** Analytics isn't told of it. */
  protected reportEnter() {}

  onCut = async (uri: string) => {
    await NavigationManager.whenSettled(NAV.AppStack);
    // Cutting takes a moment, and whoever has gone back meanwhile wants no cover.
    if (!this.isOpen) return;
    NavigationManager.goBack();
    this.params.completeFunction?.(uri);
  };

  render() {
    return <CoverCropper uri={this.params.cover?.uri} onCut={this.onCut} onClose={() => NavigationManager.goBack()} />;
  }
}
