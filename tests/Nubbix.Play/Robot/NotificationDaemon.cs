using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Tmds.DBus.Protocol;

[assembly: AssemblyFixture(typeof(Nubbix.Play.Robot.NotificationDaemon))]

namespace Nubbix.Play.Robot;

/// <summary>Private D-Bus session with a fake notification service. It starts before the first window, because SDL connects only once per process.</summary>
public sealed partial class NotificationDaemon : IPathMethodHandler, IDisposable
{
    private const string Name = "org.freedesktop.Notifications", ObjectPath = "/org/freedesktop/Notifications";

    private readonly Process _bus = Process.Start(new ProcessStartInfo("dbus-daemon", ["--session", "--nofork", "--print-address"])
        { RedirectStandardOutput = true, RedirectStandardError = true })!;
    private readonly DBusConnection _connection;
    private uint _last;

    public NotificationDaemon()
    {
        var address = _bus.StandardOutput.ReadLine()!;
        _ = SetEnvironment("DBUS_SESSION_BUS_ADDRESS", address, 1);
        _connection = new DBusConnection(address);
        _connection.ConnectAsync().AsTask().GetAwaiter().GetResult();
        _connection.AddMethodHandler(this);
        _connection.RequestNameAsync(Name, RequestNameOptions.None).GetAwaiter().GetResult();
    }

    public BlockingCollection<(string Title, string Text)> Heard { get; } = [];

    string IPathMethodHandler.Path => ObjectPath;
    bool IPathMethodHandler.HandlesChildPaths => false;

    ValueTask IPathMethodHandler.HandleMethodAsync(MethodContext context)
    {
        switch (context.Request.MemberAsString)
        {
            case "GetServerInformation":
                using (var reply = context.CreateReplyWriter("ssss"))
                {
                    for (var i = 0; i < 4; i++)
                        reply.WriteString("1.2");
                    context.Reply(reply.CreateMessage());
                }
                break;
            case "Notify":
                var call = context.Request.GetBodyReader();
                (_, _, _) = (call.ReadString(), call.ReadUInt32(), call.ReadString());
                var notice = (call.ReadString(), call.ReadString());
                using (var reply = context.CreateReplyWriter("u"))
                {
                    reply.WriteUInt32(++_last);
                    context.Reply(reply.CreateMessage());
                }
                // only now, because a test may click the notification as soon as it hears of it
                Heard.Add(notice);
                break;
        }
        return default;
    }

    /// <summary>Reports a click on the latest notification, and returns its number.</summary>
    public int Click()
    {
        using var signal = _connection.GetMessageWriter();
        signal.WriteSignalHeader(null, ObjectPath, Name, "ActionInvoked", "us");
        signal.WriteUInt32(_last);
        signal.WriteString("default");
        _connection.TrySendMessage(signal.CreateMessage());
        return (int)_last;
    }

    public void Dispose()
    {
        _connection.Dispose();
        _bus.Kill();
        _bus.Dispose();
    }

    /// <summary>Native setenv, because variables set through .NET aren't visible to native libraries.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int overwrite);
}
