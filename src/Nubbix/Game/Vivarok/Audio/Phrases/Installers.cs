using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>Binds a service that plays the pet's voice lines, if the tuning value "phrasesEnabled" is true.</summary>
public static class BasePhrasesPullByProcInstaller
{
    public static void Install<T>(Container container, float procChance, IReadOnlyList<AudioSource> sources) where T : PhrasesManagerWithPull
    {
        if (container.Resolve<IRemoteConfigService>().GetValue("phrasesEnabled").BoolValue)
            container.Single<T>(procChance, sources);
    }
}

public static class PhrasesManagerWithOneAudioSourceInstaller
{
    public static void Install<T>(Container container, AudioSource audioSource) where T : PhrasesManagerWithOneAudioSource
    {
        if (container.Resolve<IRemoteConfigService>().GetValue("phrasesEnabled").BoolValue)
            container.Single<T>(audioSource);
    }
}

public static class FeedingPhrasesManagerInstaller
{
    public static void Install(Container container, AudioSource audioSource) => container.Single<FeedingPhrasesManager>(audioSource);
}
