/**
 * Runs in each page of the site that is shown inside the app, after it has loaded. It gives the page its words to the app,
 * and tells how high the page is, also when that changes. The page must not leave its place when a link in it is tapped.
 */
export const PAGE_BRIDGE = `(function () {
  try {
    var post = function (message) { window.ReactNativeWebView.postMessage(JSON.stringify(message)); };
    var say = function (action, params) { post({ key: 'quendral', action: action, params: params }); };
    var report = function (action, name, params) {
      post({ key: 'AnalyticsWebInterface', action: action, name: name, params: params });
    };
    window.quendral = {
      onResize: function (height) { say('onResize', { height: height }); },
      open: function (url, external) { say('open', { url: url, external: external }); }
    };
    window.AnalyticsWebInterface = {
      logEvent: function (name, jsonParams) { report('logEvent', name, jsonParams); },
      setUserProperty: function (name, value) { report('setUserProperty', name, value); }
    };

    var tellHeight = function () { window.quendral.onResize(document.body.scrollHeight); };
    tellHeight();
    var root = document.getElementById('root');
    if (!root) return;
    if (window.ResizeObserver) new ResizeObserver(tellHeight).observe(root);
    else if (window.MutationObserver) new MutationObserver(tellHeight).observe(root, { childList: true, subtree: true });
    document.body.addEventListener('click', function (event) {
      if (event.target.tagName === 'A') event.preventDefault();
    }, true);
  } catch (error) {}
})();`;

/** The height until a page has told its own. */
export const FIRST_HEIGHT = 300;
