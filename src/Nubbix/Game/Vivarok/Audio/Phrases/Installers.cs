using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>Installs one kind of phrases, unless the pet is to keep quiet.</summary>
public static class BasePhrasesPullByProcInstaller
{
    public static void Install<T>(Container container, float procChance, IReadOnlyList<AudioSource> sources) where T : PhrasesManagerWithPull
    {
        if (!container.Resolve<IRemoteConfigService>().GetValue("phrasesEnabled").BoolValue)
            return;
        container.Value(procChance, onlyFor: typeof(T));
        container.Value(sources, onlyFor: typeof(T));
        container.Single<T>();
    }
}

public static class FeedingPhrasesManagerInstaller
{
    public static void Install(Container container, AudioSource audioSource)
    {
        container.Value(audioSource, onlyFor: typeof(FeedingPhrasesManager));
        container.Single<FeedingPhrasesManager>();
    }
}
