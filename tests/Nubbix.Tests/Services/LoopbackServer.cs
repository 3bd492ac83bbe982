using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Nubbix.Services.Network;

namespace Nubbix.Tests.Services;

/// <summary>A server on this computer, which others can't reach.</summary>
internal sealed class LoopbackServer : IDisposable
{
    private readonly WebApplication _app;

    public LoopbackServer(Action<WebApplication> routes)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        _app = builder.Build();
        routes(_app);
        _app.Urls.Add("http://127.0.0.1:0");
        _app.StartAsync().GetAwaiter().GetResult();
        Address = _app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.Single();
    }

    public string Address { get; }

    public void Dispose()
    {
        // nobody waits for a request that it never answers
        _app.StopAsync(new CancellationToken(canceled: true)).GetAwaiter().GetResult();
        ((IDisposable)_app).Dispose();
    }
}

/// <summary>
/// Real answers for a game on a clock of its own: none takes any of its time, unless it is late by that clock. The way to other computers
/// leads past somebody who never answers, and would read everything.
/// </summary>
internal sealed class TestNetwork() : DelegatingHandler(WebInstaller.Network(new WebProxy("http://127.0.0.1:1")))
{
    private HeadlessHost _host = null!;
    private int _held;

    /// <summary>Seconds; infinity for a server that never answers.</summary>
    public double Late { get; set; }

    public bool WasAsked { get; private set; }

    public void Serve(HeadlessHost host)
    {
        _host = host;
        // another game may take its place
        host.IsExpecting = () => host.Game.Container.Resolve<JsonWebRequestWrapper>().Awaited > _held;
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
    {
        WasAsked = true;
        if (Late > 0)
            await Hold(end);
        return await base.SendAsync(request, end).ConfigureAwait(false);
    }

    private async Task Hold(CancellationToken end)
    {
        _held++;
        try
        {
            await _host.Game.Container.Resolve<Waits>().Delay(Late).WaitAsync(end);
        }
        finally
        {
            _held--;
        }
    }
}
