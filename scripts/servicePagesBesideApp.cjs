const { request } = require('node:http');

/**
 * Serves some pages of the development server under the app's own address: a browser lets the app sign only those in,
 * and lets only those tell the app something.
 */
module.exports = function servicePagesBesideApp(answer) {
  return (incoming, response, next) => {
    if (!/^\/(back-office|notifications)(\/|$|\?)/.test(incoming.url)) return answer(incoming, response, next);
    const host = `${incoming.headers.host.replace(/:\d+$/, '')}:${process.env.EXPO_PUBLIC_API_PORT || 4000}`;
    const outgoing = request(`http://${host}${incoming.url}`, { method: incoming.method, headers: { ...incoming.headers, host } }, (page) => {
      response.writeHead(page.statusCode, page.headers);
      page.pipe(response);
    });
    outgoing.on('error', next);
    return incoming.pipe(outgoing);
  };
};
