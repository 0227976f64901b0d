using S;

namespace Brakmoor.Services.Backend;

/// <summary>Links sign-in codes to profiles. Knowing a code is the proof that a profile is the caller's.</summary>
internal sealed class SocialLinks(BackendDatabase database, ILogger logger)
{
    public SetFacebookIdResponse Link(SetFacebookIdRequest request, Guid playerId)
    {
        string codeHash = HashOf(request.FacebookId);
        var response = new SetFacebookIdResponse { Success = true };
        database.InTransaction(() =>
        {
            var holder = database.FindLinkedPlayer(codeHash);
            if (holder == playerId)
                return;

            if (holder == null || request.Forced)
                database.Save(new SocialLinkRow { CodeHash = codeHash, PlayerId = playerId });
            else
                response = new SetFacebookIdResponse { NewPlayerId = holder.Value.ToByteArray() };
        });
        return response;
    }

    /// <summary>
    /// Returns the linked profile, and lets the caller's key log in to it from now on. A damaged one is left out of the response, and its
    /// link stays.
    /// </summary>
    public GetProfileByFacebookIdResponse OpenProfile(string? code, string keyHash)
    {
        if (database.FindLinkedPlayer(HashOf(code)) is not { } playerId)
            return new GetProfileByFacebookIdResponse { ResultCode = GetProfileByFacebookIdCode.FACEBOOK_ID_NOT_FOUND };

        if (database.FindPlayer(playerId) is not { } player)
            return new GetProfileByFacebookIdResponse { ResultCode = GetProfileByFacebookIdCode.USER_PROGRESS_NOT_FOUND };

        try
        {
            Rules.ReadProfile(player);
        }
        catch (RecordFormatException damage)
        {
            logger.LogWarning($"The linked profile of player {playerId} is damaged: {damage.Message}");
            return new GetProfileByFacebookIdResponse { FacebookId = code };
        }

        database.Admit(keyHash, playerId);
        return new GetProfileByFacebookIdResponse { FacebookId = code, Profile = player.Profile };
    }

    private static string HashOf(string? code) =>
        Secrets.HashOfSignInCode(code) ?? throw new ResponseException(ResponseCode.INCOMPLETE_REQUEST, "This is not a sign-in code.");
}
