using System.Buffers.Binary;
using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Desktop;

namespace Nubbix.Play.Robot;

/// <summary>A private Xvfb display with synthetic mouse and keyboard input.</summary>
internal sealed partial class VirtualScreen : IDisposable
{
    private const uint LeftButton = 1;

    private readonly string _folder = Directory.CreateTempSubdirectory("nubbix-screen-").FullName;
    private readonly Process _server;
    private readonly nint _display;

    public VirtualScreen(int width, int height)
    {
        var start = new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", $"{width}x{height}x24", "-nolisten", "tcp", "-fbdir", _folder])
            { RedirectStandardOutput = true, RedirectStandardError = true };
        _server = Process.Start(start)!;
        Name = $":{_server.StandardOutput.ReadLine()}";
        _server.BeginErrorReadLine();
        XSetErrorHandler(Ignore);
        _display = XOpenDisplay(Name);
        Assert.NotEqual(0, _display);
    }

    public string Name { get; }

    public void Move(Vector2 place) => Do(XTestFakeMotionEvent(_display, -1, (int)place.X, (int)place.Y, 0));
    public void Press() => Do(XTestFakeButtonEvent(_display, LeftButton, 1, 0));
    public void Release() => Do(XTestFakeButtonEvent(_display, LeftButton, 0, 0));

    public void Type(nuint key)
    {
        var code = XKeysymToKeycode(_display, key);
        Do(XTestFakeKeyEvent(_display, code, 1, 0));
        Do(XTestFakeKeyEvent(_display, code, 0, 0));
    }

    /// <summary>Returns the window with this title, or 0.</summary>
    public nuint Find(string title)
    {
        Do(XQueryTree(_display, XDefaultRootWindow(_display), out _, out _, out var children, out var count));
        for (var i = 0; i < count; i++)
        {
            var window = (nuint)Marshal.ReadIntPtr(children, i * nint.Size);
            if (XFetchName(_display, window, out var name) != 0 && Marshal.PtrToStringUTF8(name) == title)
                return window;
        }
        return 0;
    }

    public void Place(nuint window, int width, int height) => Do(XMoveResizeWindow(_display, window, 0, 0, (uint)width, (uint)height));

    /// <summary>Focuses a window; 0 removes the focus from all windows.</summary>
    public void Focus(nuint window) => Do(XSetInputFocus(_display, window, 0, 0));

    /// <summary>Sends WM_DELETE_WINDOW, as the close button of a window frame does.</summary>
    public void Close(nuint window)
    {
        const int clientMessage = 33;
        var message = new Message { Type = clientMessage, Window = window, Kind = XInternAtom(_display, "WM_PROTOCOLS", 0), Format = 32, What = XInternAtom(_display, "WM_DELETE_WINDOW", 0) };
        Do(XSendEvent(_display, window, 0, 0, ref message));
    }

    /// <summary>Sets the screen saver's timeout to one second, and returns whether it is active after three seconds without input.</summary>
    public bool DoesSaverCome()
    {
        const int on = 1;
        Do(XSetScreenSaver(_display, timeout: 1, 0, preferBlanking: 1, allowExposures: 1));
        Thread.Sleep(3000);
        Do(XScreenSaverQueryInfo(_display, XDefaultRootWindow(_display), out var saver));
        Do(XSetScreenSaver(_display, timeout: 0, 0, preferBlanking: 1, allowExposures: 1));
        Do(XResetScreenSaver(_display));
        return saver.State == on;
    }

    /// <summary>Takes a screenshot of the top-left area of the display.</summary>
    public Photo TakePhoto(int width, int height)
    {
        // XWD format: a header of 32-bit integers, the colour map, then the pixels
        var dump = File.ReadAllBytes(Path.Combine(_folder, "Xvfb_screen0"));
        var first = Header(0) + Header(19) * 12;
        var pixels = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var (from, to) = (first + y * Header(12) + x * 4, (y * width + x) * 4);
                (pixels[to], pixels[to + 1], pixels[to + 2], pixels[to + 3]) = (dump[from + 2], dump[from + 1], dump[from], 255);
            }
        }
        return new Photo(width, height, pixels);

        int Header(int index) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(index * 4));
    }

    public void Dispose()
    {
        _ = XCloseDisplay(_display);
        _server.Kill();
        _server.WaitForExit();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private void Do(int status) => _ = XSync(_display, 0);

    /// <summary>Ignores X errors, since a window may be destroyed while the robot still uses it.</summary>
    private static readonly ErrorHandler Ignore = (_, _) => 0;

    private delegate int ErrorHandler(nint display, nint error);

    /// <summary>XClientMessageEvent, padded to the size of the XEvent union.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    private struct Message
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Window, Kind;
        public int Format;
        public nuint What;
    }

    [StructLayout(LayoutKind.Sequential, Size = 40)]
    private struct SaverInfo
    {
        public nuint Window;
        public int State;
    }

    private const string X11 = "libX11.so.6", Test = "libXtst.so.6", Saver = "libXss.so.1";

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)] private static partial nint XOpenDisplay(string name);
    [LibraryImport(X11)] private static partial int XCloseDisplay(nint display);
    [LibraryImport(X11)] private static partial nint XSetErrorHandler(ErrorHandler handler);
    [LibraryImport(X11)] private static partial int XSync(nint display, int discard);
    [LibraryImport(X11)] private static partial nuint XDefaultRootWindow(nint display);
    [LibraryImport(X11)] private static partial int XQueryTree(nint display, nuint window, out nuint root, out nuint parent, out nint children, out int count);
    [LibraryImport(X11)] private static partial int XFetchName(nint display, nuint window, out nint name);
    [LibraryImport(X11)] private static partial int XMoveResizeWindow(nint display, nuint window, int x, int y, uint width, uint height);
    [LibraryImport(X11)] private static partial int XSetInputFocus(nint display, nuint window, int revertTo, nuint time);
    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)] private static partial nuint XInternAtom(nint display, string name, int onlyIfExists);
    [LibraryImport(X11)] private static partial int XSendEvent(nint display, nuint window, int propagate, nint mask, ref Message message);
    [LibraryImport(X11)] private static partial uint XKeysymToKeycode(nint display, nuint key);
    [LibraryImport(X11)] private static partial int XSetScreenSaver(nint display, int timeout, int interval, int preferBlanking, int allowExposures);
    [LibraryImport(X11)] private static partial int XResetScreenSaver(nint display);
    [LibraryImport(Saver)] private static partial int XScreenSaverQueryInfo(nint display, nuint window, out SaverInfo info);
    [LibraryImport(Test)] private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);
    [LibraryImport(Test)] private static partial int XTestFakeButtonEvent(nint display, uint button, int isPress, nuint delay);
    [LibraryImport(Test)] private static partial int XTestFakeKeyEvent(nint display, uint key, int isPress, nuint delay);
}
