/// <summary>The store that an account was last played from; a desktop reports <see cref="Android"/>.</summary>
public enum PlatformId
{
    iOS = 0,
    Android = 1,
}
