using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>
/// Feeds the system's microphone to the game. The device is open while in use and for 15 seconds after, to avoid frequent reopening: opening it makes a headset
/// switch audio modes. If the player forbids the microphone, it closes at once.
/// </summary>
internal sealed unsafe class MicrophoneDevice(Log log) : IDisposable
{
    private static readonly TimeSpan CloseDelay = TimeSpan.FromSeconds(15);

    private readonly short[] _buffer = new short[4096];
    private bool _isThere = IsAnyThere();
    private bool _isRefused;
    private bool _isInUse;
    private long _lastUse;
    private SDL_AudioDeviceID _device = SDL_AUDIO_DEVICE_DEFAULT_RECORDING;
    private SDL_AudioStream* _stream;

    public void Fill(Microphone microphone)
    {
        if (microphone.IsUsed)
        {
            _lastUse = Stopwatch.GetTimestamp();
            // if the system denied access, don't retry until the game requests the microphone anew
            _isRefused &= _isInUse;
            if (_stream is null && _isThere && !_isRefused)
                Open();
        }
        else if (!microphone.IsAllowed || Stopwatch.GetElapsedTime(_lastUse) > CloseDelay)
        {
            Close();
        }
        _isInUse = microphone.IsUsed;
        microphone.State = !_isThere ? SenseState.Missing : _isRefused ? SenseState.Refused : microphone.IsUsed ? SenseState.On : SenseState.Off;
        Drain(microphone);
    }

    /// <summary>Handles a recording device being added or removed. SDL switches to another device by itself if it can.</summary>
    public void Handle(SDL_AudioDeviceEvent change)
    {
        if (!change.recording)
            return;
        // after the only microphone is unplugged, SDL's default device still refers to it and is silent, so open a newly added microphone by its ID
        if (change.type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED && !_isThere)
            _device = change.which;
        else if (change.which == _device)
            _device = SDL_AUDIO_DEVICE_DEFAULT_RECORDING;
        (_isThere, _isRefused) = (IsAnyThere(), false);
        if (!_isThere || change.type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && change.which == SDL_GetAudioStreamDevice(_stream))
            Close();
    }

    public void Close()
    {
        SDL_DestroyAudioStream(_stream);
        _stream = null;
    }

    public void Dispose() => Close();

    private static bool IsAnyThere()
    {
        using var devices = SDL_GetAudioRecordingDevices();
        return devices is { Count: > 0 };
    }

    private void Open()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = 1, freq = Microphone.Rate };
        _stream = SDL_OpenAudioDeviceStream(_device, &format, null, 0);
        _isRefused = _stream is null;
        if (_isRefused)
            log.Message($"The microphone doesn't open ({SDL_GetError()})");
        else
            SDL_ResumeAudioStreamDevice(_stream);
    }

    /// <summary>Drains the recorded samples. They are discarded while the microphone isn't in use.</summary>
    private void Drain(Microphone microphone)
    {
        int bytes;
        fixed (short* start = _buffer)
        {
            while (_stream is not null && (bytes = SDL_GetAudioStreamData(_stream, (nint)start, _buffer.Length * sizeof(short))) > 0)
            {
                if (microphone.IsUsed)
                    microphone.Write(_buffer.AsSpan(0, bytes / sizeof(short)));
            }
        }
    }
}
