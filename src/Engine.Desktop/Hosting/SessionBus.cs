using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Keeps SDL from a D-Bus session bus that accepts connections but doesn't answer: SDL would wait minutes for it before it opens a window.</summary>
internal static partial class SessionBus
{
    private const string AddressVariable = "DBUS_SESSION_BUS_ADDRESS";
    private const int TimeoutMilliseconds = 2000;

    /// <summary>Call it before SDL starts. Without the bus the game only lacks notifications and can't suspend the screen saver on some desktops.</summary>
    public static void DisableIfSilent(Log log)
    {
        if (!OperatingSystem.IsLinux() || Connect() is not { } bus)
            return;
        using (bus)
        {
            try
            {
                // asks for the ways to sign in, which every bus answers
                bus.Send("\0AUTH\r\n"u8);
                bus.Receive(new byte[1]);
            }
            catch (SocketException exception)
            {
                log.Warning($"The session bus doesn't answer, so there are no notifications: {exception.Message}");
                _ = SetEnvironment(AddressVariable, "disabled:", 1);
            }
        }
    }

    /// <summary>Connects to the first address that accepts, as SDL does; null if there is none.</summary>
    private static Socket? Connect()
    {
        var addresses = Environment.GetEnvironmentVariable(AddressVariable) is { Length: > 0 } given ? given : $"unix:path={Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")}/bus";
        foreach (var address in addresses.Split(';').Where(address => address.StartsWith("unix:", StringComparison.Ordinal)))
        {
            var values = address["unix:".Length..].Split(',').Select(pair => pair.Split('=', 2)).Where(pair => pair.Length == 2).ToLookup(pair => pair[0], pair => Uri.UnescapeDataString(pair[1]));
            // a null character marks a name outside the file system
            if ((values["path"].FirstOrDefault() ?? values["abstract"].Select(name => $"\0{name}").FirstOrDefault()) is not { } path)
                continue;
            var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified) { SendTimeout = TimeoutMilliseconds, ReceiveTimeout = TimeoutMilliseconds };
            try
            {
                socket.Connect(new UnixDomainSocketEndPoint(path));
                return socket;
            }
            catch (Exception exception) when (exception is SocketException or ArgumentException)
            {
                socket.Dispose();
            }
        }
        return null;
    }

    /// <summary>Native setenv, because variables set through .NET aren't visible to native libraries.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int overwrite);
}
