using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Plays the mixer's output on the system's audio device. Without one the game runs silently, and sound resumes when one is added.</summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private const int Rate = 44_100;
    private const int Channels = 2;

    private readonly AudioMixer _mixer;
    private readonly Log _log;
    private readonly float[] _samples = new float[4096];
    private readonly bool _isSystemReady;
    private GCHandle _self;
    private SDL_AudioStream* _stream;

    public SoundDevice(AudioMixer mixer, Log log)
    {
        (_mixer, _log) = (mixer, log);
        _self = GCHandle.Alloc(this);
        if (OperatingSystem.IsLinux() && SDL_GetHint(SDL_HINT_AUDIO_DRIVER) is null)
            EnsurePulseAudioSink();
        _isSystemReady = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        Open();
        // SDL also sends "added" events for the devices present at start-up; drop them, as Open has just tried those devices
        SDL_FlushEvent((uint)SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED);
    }

    /// <summary>Handles a playback device being added or removed.</summary>
    public void Handle(SDL_AudioDeviceEvent change)
    {
        if (change.recording)
            return;
        if (change.type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && change.which == SDL_GetAudioStreamDevice(_stream))
            Close();
        if (_stream is null)
            Open();
    }

    public void Dispose()
    {
        Close();
        _self.Free();
        if (_isSystemReady)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>
    /// Loads PulseAudio's fallback sink, because SDL crashes if PulseAudio ever has no output. On most systems it is already loaded, and the command fails
    /// harmlessly.
    /// </summary>
    private static void EnsurePulseAudioSink()
    {
        try
        {
            using var load = Process.Start(new ProcessStartInfo("pactl", ["load-module", "module-always-sink"]) { RedirectStandardOutput = true, RedirectStandardError = true });
            load?.WaitForExit(TimeSpan.FromSeconds(2));
        }
        catch (Win32Exception)
        {
            // pactl isn't installed, so assume that the system doesn't use PulseAudio
        }
    }

    private void Open()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = Rate };
        _stream = _isSystemReady ? SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(_self)) : null;
        if (_stream is null)
            _log.Message($"No sound device, playing silently ({SDL_GetError()})");
        else
            SDL_ResumeAudioStreamDevice(_stream);
    }

    private void Close()
    {
        SDL_DestroyAudioStream(_stream);
        _stream = null;
    }

    /// <summary>SDL's audio callback. It runs on the audio thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint self, SDL_AudioStream* stream, int bytes, int total)
    {
        var device = (SoundDevice)GCHandle.FromIntPtr(self).Target!;
        for (var left = bytes / sizeof(float); left > 0; left -= device._samples.Length)
        {
            var part = device._samples.AsSpan(0, Math.Min(left, device._samples.Length));
            device._mixer.Mix(part);
            fixed (float* start = part)
                SDL_PutAudioStreamData(stream, (nint)start, part.Length * sizeof(float));
        }
    }
}
