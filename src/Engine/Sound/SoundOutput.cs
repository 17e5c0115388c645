using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Quellmoor.Engine;

/// <summary>The way to the loudspeakers. While it is closed everything behaves as always, only in silence.</summary>
public static unsafe class SoundOutput
{
    private const int PairsPerRequest = 1024;

    private static readonly float[] pairs = GC.AllocateArray<float>(2 * PairsPerRequest, pinned: true);
    private static readonly List<Voice> waiting = [];
    private static SDL_AudioStream* stream;

    /// <summary>Whether there is no device, or no window: then nothing is decoded or mixed.</summary>
    public static bool IsSilent => Mixdown is null;

    /// <summary>What is heard; tests put their own here and listen to it.</summary>
    internal static volatile SoundMixdown? Mixdown;

    /// <summary>Opens the way to the loudspeakers, or tries it again when a device comes later.</summary>
    public static void Open()
    {
        if (stream is not null)
            return;
        var form = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = SoundMixdown.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Supply, 0);
        if (stream is null)
        {
            Log.Warning($"There is no sound: {SDL_GetError()}");
            return;
        }
        Begin(new SoundMixdown());
        SDL_ResumeAudioStreamDevice(stream);
    }

    public static void Close()
    {
        Mixdown = null;
        if (stream is null)
            return;
        SDL_DestroyAudioStream(stream);
        stream = null;
    }

    /// <summary>Begins to play what the mixdown has; what began in silence is heard from now on.</summary>
    internal static void Begin(SoundMixdown mixdown)
    {
        waiting.RemoveAll(static voice => voice.IsOver);
        waiting.ForEach(mixdown.Add);
        waiting.Clear();
        Mixdown = mixdown;
    }

    internal static void Add(Voice voice)
    {
        if (Mixdown is { } mixdown)
        {
            mixdown.Add(voice);
            return;
        }
        waiting.RemoveAll(static voice => voice.IsOver);
        waiting.Add(voice);
    }

    /// <summary>Gives the system's sound thread what it asks for.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Supply(nint userData, SDL_AudioStream* target, int wantedBytes, int totalBytes)
    {
        try
        {
            for (var wanted = wantedBytes / sizeof(float); wanted > 0; wanted -= pairs.Length)
            {
                var block = pairs.AsSpan(0, Math.Min(wanted, pairs.Length));
                if (Mixdown is { } mixdown)
                    mixdown.Mix(block);
                else
                    block.Clear();
                fixed (float* samples = block)
                    SDL_PutAudioStreamData(target, (nint)samples, block.Length * sizeof(float));
            }
        }
        catch (Exception exception)
        {
            // An exception must not reach the system's thread. Silence is better than the same error a hundred times a second.
            Log.Exception(exception);
            Mixdown = null;
        }
    }
}
