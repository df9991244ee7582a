// Does what the native app does around the client: passes settings, loads the scripts and starts the engine. A plain
// script for old browsers; for `pageData` see page.ts.
/* global pageData, ud_sdk */
(function () {
  'use strict';
  var places = {
    '{root}': location.origin + '/',
    '{host}': location.hostname,
    '{port}': location.port || '80',
  };
  var page = JSON.parse(
    JSON.stringify(pageData).replace(/\{(root|host|port)\}/g, function (place) {
      return places[place];
    }),
  );
  window.js_gameVars = page.settings;
  new URLSearchParams(location.search).forEach(function (value, key) {
    var isSwitch = page.switches.indexOf(key) >= 0 && /^-?\d+$/.test(value);
    var isName = /^(account|profile|open)$/.test(key) && /^[\w-]+$/.test(value);
    // The text "0" would count as true.
    if (isSwitch || isName) page.settings[key] = value === '0' ? 0 : value;
  });

  // Each browser keeps one account for each profile. Single screens get a new account each time, and so does a browser
  // that can't store anything.
  var onStand = page.settings.stand || page.settings.open;
  var profile = page.settings.profile || (onStand ? 'stocked' : '');
  var accountKey = 'account' + profile;
  var newAccount = Math.random().toString(36).slice(2, 8);
  function storedAccount() {
    try {
      var account = localStorage.getItem(accountKey) || '';
      return /^[\w-]+$/.test(account) ? account : '';
    } catch {
      return '';
    }
  }
  function storeAccount(account) {
    try {
      localStorage.setItem(accountKey, account);
    } catch {
      // The page works without it.
    }
  }
  function chooseAccount() {
    var account = page.settings.account || (!onStand && storedAccount()) || newAccount;
    if (!onStand) storeAccount(account);
    if (!profile) return Promise.resolve(account);
    return fetch('test/profile?account=' + account + '&is=' + profile).then(function () {
      return account;
    });
  }

  // `?pid=15` replaces the channel's script.
  if (/[?&]pid=\d/.test(location.search)) {
    page.scripts[page.scripts.indexOf(page.channel)] = page.otherChannels;
  }

  /** Replaces what the channel would open by a sheet with its name. Only the button "done" continues. */
  window.channelSheet = function (operation, done, cancelled) {
    var element = document.createElement('div');
    element.className = 'sheet';
    element.appendChild(document.createElement('b')).textContent = operation;
    [
      ['取消', cancelled || function () {}],
      ['完成', done],
    ].forEach(function (choice) {
      var button = element.appendChild(document.createElement('button'));
      button.textContent = choice[0];
      button.onclick = function () {
        element.remove();
        choice[1]();
      };
    });
    document.body.appendChild(element);
  };

  /**
   * If the local game server can't answer a request, it sends a text beside its binary messages, which is shown as a
   * toast.
   */
  window.WebSocket = new Proxy(WebSocket, {
    construct: function (Socket, args) {
      // Mini games request secure connections, which the local host doesn't have.
      if (location.protocol === 'http:') args[0] = args[0].replace(/^wss:/, 'ws:');
      var socket = Reflect.construct(Socket, args);
      socket.addEventListener('message', function (event) {
        if (typeof event.data !== 'string') return;
        event.stopImmediatePropagation();
        toast(event.data);
      });
      return socket;
    },
  });
  var toastTimer;
  function toast(text) {
    var element = document.getElementById('toast');
    element.textContent = text;
    element.hidden = false;
    clearTimeout(toastTimer);
    toastTimer = setTimeout(function () {
      element.hidden = true;
    }, 3000);
  }

  var fill = document.getElementById('fill');
  var hint = document.getElementById('hint');
  var loading = document.getElementById('loading');

  function progress(part) {
    fill.style.width = Math.round(4 + part * 96) + '%';
  }

  /** Removes the loading screen when the login package has shown its first screen. */
  var status = '';
  Object.defineProperty(window, 'Game_Main_Status', {
    get: function () {
      return status;
    },
    set: function (value) {
      status = value;
      progress(value === 'Game_Main_Loaded' ? 0.8 : 1);
      if (value !== 'Game_Main_RemoveLoaded') return;
      loading.className = 'done';
      setTimeout(function () {
        loading.remove();
      }, 600);
    },
  });

  /** Imitates the channel's native object, and passes its calls to the local host. */
  function tell(service, text) {
    var request = new XMLHttpRequest();
    request.open('POST', 'sdk/' + service);
    request.setRequestHeader('Content-Type', 'application/json');
    request.send(text);
  }
  window.lorvanSDK = {
    toLogin: function () {
      void chooseAccount().then(function (account) {
        setTimeout(function () {
          window.plt.platform.post(1, account);
        }, 0);
      });
    },
    // Without `orderedAt` the order is paid at once.
    toPay: function (order, orderedAt) {
      tell('pay' + (orderedAt ? '?orderedAt=' + orderedAt : ''), order);
    },
    toReport: function (report) {
      tell('report', report);
    },
    toShare: function (share) {
      tell('share', share);
      var roleId = window['plt.PlatForm'].data.roleId;
      if (roleId) tell('done', JSON.stringify({ operation: 'toShare', roleId: roleId }));
    },
    toLoginOut: function () {
      storeAccount('');
      window.plt.platform.post(2);
    },
  };

  /**
   * Imitates the script of the real-name check. `?openFcmSys=1` turns the check on, and `&minor=1` makes the player a
   * child.
   */
  window.VqtSmz = {
    userInfo: { birthday: '20000101', completeTime: 1700000000, pi: 'local' },
    init: function (account, callback) {
      setTimeout(function () {
        callback({ code: 0, completeAuth: 0, isAdult: page.settings.minor ? 0 : 1 });
      }, 0);
    },
    invalidUserPay: function () {
      alert('根据防沉迷规定，您当前无法充值');
    },
  };

  /** With `?stand=1` or `?open=...` the page shows single screens; see host/stand. */
  function openStand(account) {
    page.settings.account = account;
    ud_sdk.loadScripts([page.stand], function () {
      window.stand.start().then(function () {
        loading.remove();
        if (page.settings.open) window.stand.open(page.settings.open);
        window.Game_Main_Status = 'stand';
      });
    });
  }

  function start() {
    if (onStand) {
      void chooseAccount().then(openStand);
      return;
    }
    window.plt = window.plt || {};
    window.plt.checkPlt = function () {};
    for (var name in page.report) ud_sdk[name] = page.report[name];
    hint.textContent = '正在进入女神世界';
    ud_sdk.startGame();
  }

  /** Does the same as `reloadPage` of the shared library, which isn't there yet. */
  function reloadPage() {
    if (!/^https?:/.test(location.href)) {
      location.reload();
      return;
    }
    stop();
    fetch(location.href, { cache: 'no-store', redirect: 'manual' }).then(
      function (answer) {
        if (answer.status < 500) location.reload();
      },
      function () {},
    );
  }
  function offerReload() {
    hint.textContent = '网络连接失败，点击屏幕重试';
    loading.onclick = reloadPage;
  }

  // The start-up script retries all other scripts. The page has to retry that one itself.
  var tries = 0;
  function loadStartUp() {
    var script = document.createElement('script');
    // After a minute the player can reload the page. The load goes on meanwhile.
    var timer = setTimeout(offerReload, 60000);
    // The first try is the same as in the page's preload link. Otherwise the browser would load the file twice. Further
    // ones have new addresses, because the browser may have cached a file that arrived spoilt.
    script.crossOrigin = 'anonymous';
    script.src = page.scripts[0] + '?v=' + (tries && Date.now());
    script.onload = function () {
      if (!window.ud_sdk) {
        script.onerror();
        return;
      }
      clearTimeout(timer);
      hint.textContent = '正在加载资源';
      loading.onclick = null;
      ud_sdk.loadScripts(page.scripts.slice(1), start, function (loaded) {
        progress((0.6 * loaded) / (page.scripts.length - 1));
      });
    };
    script.onerror = function () {
      clearTimeout(timer);
      if (++tries < 4) setTimeout(loadStartUp, 700 * tries);
      else offerReload();
    };
    document.body.appendChild(script);
  }
  loadStartUp();
})();
